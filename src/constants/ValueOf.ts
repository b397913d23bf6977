/** The values of a table: `ValueOf<typeof MARKET>` is "au" | "nz". */
export type ValueOf<Table> = Table[keyof Table];
