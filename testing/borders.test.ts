import { spawnSync } from "node:child_process";
import { copyFileSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";

const project = join(__dirname, "..");

const imports = [
  { folder: "screens/menu", name: "push", from: "@/platform/push", isAllowed: false },
  { folder: "screens/menu", name: "push", from: "../../platform/push", isAllowed: false },
  { folder: "screens/menu", name: "getCurrentPositionAsync", from: "expo-location", isAllowed: false },
  { folder: "screens/menu", name: "fetch", from: "@react-native-community/netinfo", isAllowed: false },
  { folder: "screens/menu", name: "getApiClient", from: "@/services/api/client", isAllowed: false },
  { folder: "screens/menu", name: "Text", from: "react-native", isAllowed: false },
  { folder: "screens/menu", name: "startServer", from: "../../../backend/server", isAllowed: false },
  { folder: "screens/menu", name: "Marker", from: "react-native-maps", isAllowed: false },
  { folder: "screens/menu", name: "Navigator", from: "@/navigation/navigators/Navigator", isAllowed: false },
  { folder: "screens/menu", name: "View", from: "react-native", isAllowed: true },
  { folder: "screens/menu", name: "logger", from: "@/services/logger", isAllowed: true },
  { folder: "components/ui", name: "Linking", from: "react-native", isAllowed: false },
  { folder: "components/ui", name: "getApiClient", from: "../../services/api/client", isAllowed: false },
  { folder: "components/ui", name: "Menu", from: "@/screens/menu/Menu", isAllowed: false },
  { folder: "components/ui", name: "Image", from: "expo-image", isAllowed: true },
  { folder: "stores/cart", name: "Menu", from: "../../screens/menu/Menu", isAllowed: false },
  { folder: "stores/cart", name: "Button", from: "@/components/ui", isAllowed: false },
  { folder: "stores/cart", name: "AppState", from: "react-native", isAllowed: false },
  { folder: "stores/cart", name: "getApiClient", from: "@/services/api/client", isAllowed: false },
  { folder: "stores/cart", name: "analytics", from: "@/services/analytics", isAllowed: false },
  { folder: "stores/cart", name: "ApiError", from: "@/services/api/ApiError", isAllowed: true },
  { folder: "stores/cart", name: "useEffectEvent", from: "react", isAllowed: false },
  { folder: "app", name: "useEffectEvent", from: "react", isAllowed: false },
  { folder: "hooks", name: "RootStore", from: "@/stores/RootStore", isAllowed: false },
  { folder: "services", name: "getCurrentPositionAsync", from: "expo-location", isAllowed: false },
  { folder: "services", name: "RootStore", from: "../stores/RootStore", isAllowed: false },
  { folder: "platform/push", name: "logger", from: "@/services/logger", isAllowed: false },
  { folder: "formatters", name: "getConfig", from: "@/services/config", isAllowed: false },
  { folder: "constants", name: "getConfig", from: "@/services/config", isAllowed: false },
  { folder: "constants", name: "RootStore", from: "../stores/RootStore", isAllowed: false },
  { folder: "constants", name: "schemas", from: "@/schemas/schemas", isAllowed: true },
].map((row, index) => ({ ...row, file: `src/${row.folder}/import${index}.ts` }));

let report = "";

beforeAll(() => {
  const copy = mkdtempSync(join(tmpdir(), "ardel-borders-"));
  copyFileSync(join(project, "biome.json"), join(copy, "biome.json"));
  for (const { folder, file, name, from } of imports) {
    mkdirSync(join(copy, "src", folder), { recursive: true });
    writeFileSync(join(copy, file), `import { ${name} } from "${from}";\nexport const used = ${name};\n`);
  }
  writeFileSync(join(copy, "src/services/builtIns.ts"), "[2, 1].toSorted();\ncrypto.randomUUID();\n");
  const lint = ["lint", "src", "--vcs-enabled=false", "--reporter=github", "--max-diagnostics=none"];
  report = spawnSync(join(project, "node_modules/.bin/biome"), lint, { cwd: copy, encoding: "utf8" }).stdout;
  rmSync(copy, { recursive: true });
});

test.each(imports)("src/$folder may take $name from $from: $isAllowed", ({ file, isAllowed }) => {
  const isReported = report
    .split("\n")
    .some((line) => line.includes("noRestrictedImports") && line.includes(file));
  expect(isReported).toBe(!isAllowed);
});

test("built-ins that a phone lacks are refused", () => {
  expect(report.match(/noJsRestrictedProperties.*builtIns\.ts/g)).toHaveLength(2);
});
