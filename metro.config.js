const { getDefaultConfig } = require("expo/metro-config");
const { withUniwindConfig } = require("uniwind/metro");

const config = getDefaultConfig(__dirname);

// A module runs when it is first used: a start that runs them all takes about three times as long. Only the entry's
// imports run at once, in their order. Expo's own import support reads each export through a getter: on Android a start
// works 5 % longer with it.
config.transformer.getTransformOptions = async () => ({
  transform: {
    experimentalImportSupport: false,
    inlineRequires: { blockList: { [require.resolve("./index.ts")]: true } },
  },
});

// On Android an async arrow function ends with `undefined` if its parameter is a pattern. Babel leaves none, and a minifier
// must make none of a method.
const { minifierConfig } = config.transformer;
minifierConfig.compress = { ...minifierConfig.compress, arrows: false };

// Bundles for customers contain the settings of their build. Metro would take those of an earlier build from its cache.
if (process.env.NODE_ENV === "production") config.cacheVersion = process.env.EXPO_PUBLIC_BUILD_CONFIG ?? "";

// Only a build in story mode carries the catalogue, its stories and their classes.
const isStoryMode = JSON.parse(process.env.EXPO_PUBLIC_BUILD_CONFIG ?? "{}").STORY_MODE === "true";
const cssEntryFile = isStoryMode ? "./src/global.css" : "./src/app.css";
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === "@/catalogue/StoryModeRoot" && !isStoryMode) return { type: "empty" };
  return context.resolveRequest(context, name === "./src/app.css" ? cssEntryFile : name, platform);
};

module.exports = withUniwindConfig(config, {
  cssEntryFile,
  dtsFile: "./src/uniwind-types.d.ts",
});
