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
  "uuid",
  "@aws-amplify",
];
const transformIgnorePatterns = [
  `/node_modules/(?!(${translated.join("|")}))`,
  "/node_modules/@react-native/babel-preset/",
];
const shared = {
  transformIgnorePatterns,
  moduleNameMapper: { "^@/(.*)$": "<rootDir>/src/$1" },
  // To watch them as well takes Linux many seconds at each start.
  watchPathIgnorePatterns: ["/node_modules/"],
  // Where a stopped clock stands unless a test says otherwise: a Thursday's lunchtime at Southbank.
  fakeTimers: { now: Date.parse("2026-03-05T12:00:00+11:00") },
  // Reading a global is slow in Jest's sandbox, and encryption, GraphQL and React read these in their inner loops.
  sandboxInjectedGlobals: ["Array", "Math", "Object", "Symbol"],
};

// Here is no restaurant, and at their noon it is still yesterday: who takes the phone's clock for theirs is found out.
process.env.TZ = "Pacific/Honolulu";

// Jest starts its workers with these arguments.
process.execArgv.push("--require", require.resolve("./testing/endWorkerAtOnce"));

module.exports = {
  // Only what hangs needs this long, and a file's first drawing on a busy machine: React Native loads its parts then.
  testTimeout: 90_000,
  projects: [
    {
      // Stores, services and the local server, without React Native; device services as a browser has them.
      ...shared,
      displayName: "node",
      testEnvironment: "node",
      testMatch: ["<rootDir>/{src,backend,testing,scripts}/**/*.test.ts"],
      moduleFileExtensions: ["web.ts", "web.tsx", "ts", "tsx", "js", "mjs", "cjs", "json"],
      transform: {
        "\\.[cm]?[jt]sx?$": ["babel-jest", { caller: { name: "metro", bundler: "jest", platform: "web" } }],
      },
      setupFiles: ["<rootDir>/testing/browserGlobals.ts", "<rootDir>/testing/expectedWarnings.ts"],
      setupFilesAfterEnv: ["<rootDir>/testing/unrefTimers.ts"],
    },
    {
      ...shared,
      preset: "jest-expo/android",
      displayName: "components",
      testMatch: ["<rootDir>/src/**/*.test.tsx"],
      resolver: "react-native-worklets/jest/resolver.js",
      moduleNameMapper: {
        // Where a phone has a provider's module, the stand-in goes on serving here.
        "^@/platform/(\\w+)$": ["<rootDir>/src/platform/$1/standIn", "<rootDir>/src/platform/$1"],
        ...shared.moduleNameMapper,
      },
      // As a phone gets it, which is much less work than the preset's rewriting of classes and promises for old engines.
      transform: {
        "\\.[jt]sx?$": [
          "babel-jest",
          { caller: { name: "metro", bundler: "jest", platform: "android", engine: "hermes" } },
        ],
      },
      // Without `Symbol`: react-native-svg has a class of that name.
      sandboxInjectedGlobals: ["Array", "Math", "Object"],
      setupFiles: [
        "<rootDir>/testing/uncaughtErrors.ts",
        "<rootDir>/testing/nativeModules.ts",
        "<rootDir>/testing/expectedWarnings.ts",
      ],
      setupFilesAfterEnv: ["<rootDir>/testing/unrefTimers.ts", "<rootDir>/testing/patience.ts"],
    },
  ],
};
