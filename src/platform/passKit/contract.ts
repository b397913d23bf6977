/** Apple's wallet, which takes a pass as a file. Google's needs no bridge: its pass is a link. */
export type PassKit = {
  canAddPasses(): Promise<boolean>;
  /** The file as base64 text. Rejects when the device has no such wallet. */
  addPass(encodedPkPass: string): Promise<void>;
};
