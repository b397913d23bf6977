const { getDefaultConfig } = require("expo/metro-config");
const { withUniwindConfig } = require("uniwind/metro");

const config = getDefaultConfig(__dirname);

// A module runs when it is first used: a start that runs them all takes about three times as long. Only the entry's
// imports run at once, in their order.
config.transformer.getTransformOptions = async () => ({
  transform: {
    experimentalImportSupport: true,
    inlineRequires: { blockList: { [require.resolve("./index.ts")]: true } },
  },
});

// Bundles for customers contain the settings of their build. Metro would take those of an earlier build from its cache.
if (process.env.NODE_ENV === "production") config.cacheVersion = process.env.EXPO_PUBLIC_BUILD_CONFIG ?? "";

module.exports = withUniwindConfig(config, {
  cssEntryFile: "./src/global.css",
  dtsFile: "./src/uniwind-types.d.ts",
});
