/**
 * Lets TypeScript accept the import of a stylesheet, whose contents stay untyped.
 */
declare module "*.css";
