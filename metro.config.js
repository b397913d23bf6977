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

// Only a build in story mode carries the catalogue and its stories.
const { STORY_MODE } = JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? "{}");
config.resolver.resolveRequest = (context, name, platform) =>
  name === "@/catalogue/StoryModeRoot" && STORY_MODE !== "true"
    ? { type: "empty" }
    : context.resolveRequest(context, name, platform);

module.exports = withUniwindConfig(config, {
  cssEntryFile: "./src/global.css",
  dtsFile: "./src/uniwind-types.d.ts",
});
