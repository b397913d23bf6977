// Packages that ship as ES modules only, or as source, are let through to Babel.
const translated = [
  "(jest-)?react-native",
  "@react-native(-community)?",
  "expo",
  "@expo",
  "@react-navigation",
  "@gorhom",
  "uniwind",
  "mobx",
  "mobx-state-tree",
  "mobx-react-lite",
  "tailwind-variants",
  "gql.tada",
  "uuid",
  "@aws-amplify",
  "@0no-co",
];
const transformIgnorePatterns = [
  `/node_modules/(?!(${translated.join("|")}))`,
  "/node_modules/@react-native/babel-preset/",
];
const moduleNameMapper = { "^@/(.*)$": "<rootDir>/src/$1" };

// Jest starts its workers with these arguments.
process.execArgv.push("--require", require.resolve("./testing/endWorkerAtOnce"));

module.exports = {
  // Only what hangs needs this long, and a file's first drawing on a busy machine: React Native loads its parts then.
  testTimeout: 90_000,
  projects: [
    {
      // Stores, services and the local server, without React Native; device services as a browser has them.
      displayName: "node",
      testEnvironment: "node",
      testMatch: ["<rootDir>/{src,backend,testing,scripts}/**/*.test.ts"],
      moduleFileExtensions: ["web.ts", "web.tsx", "ts", "tsx", "js", "mjs", "cjs", "json"],
      transform: {
        "\\.[cm]?[jt]sx?$": ["babel-jest", { caller: { name: "metro", bundler: "jest", platform: "web" } }],
      },
      transformIgnorePatterns,
      moduleNameMapper,
      setupFiles: ["<rootDir>/testing/browserGlobals.ts"],
    },
    {
      preset: "jest-expo/android",
      displayName: "components",
      testMatch: ["<rootDir>/src/**/*.test.tsx"],
      resolver: "react-native-worklets/jest/resolver.js",
      transformIgnorePatterns,
      moduleNameMapper,
      setupFiles: ["<rootDir>/testing/nativeModules.ts"],
      setupFilesAfterEnv: ["<rootDir>/testing/patience.ts"],
    },
  ],
};
