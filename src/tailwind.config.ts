import type { Config } from "tailwindcss";
import { classColors } from "./constants/colors";

/** What global.css takes from the app's own tables. */
export default { theme: { extend: { colors: classColors } } } satisfies Config;
