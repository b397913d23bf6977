/** The one encoder that the app needs, without the package's other formats and its ways of drawing. */
declare module "jsbarcode/bin/barcodes/CODE128/CODE128_AUTO" {
  export default class Code128 {
    constructor(value: string, options: object);
    valid(): boolean;
    /** One character for each module, "1" for a dark one. */
    encode(): { data: string };
  }
}
