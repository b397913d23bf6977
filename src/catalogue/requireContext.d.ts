declare namespace NodeJS {
  interface Require {
    /** Metro's: the modules below a folder whose paths match. */
    context(
      folder: string,
      recursive: boolean,
      paths: RegExp,
    ): { keys(): string[]; <Module>(path: string): Module };
  }
}
