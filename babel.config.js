module.exports = (api) => {
  // Not in Jest: with each file the plugin changes its own options, by which Jest looks up what it has translated before.
  const isForBrowser = api.caller((caller) => caller?.platform === "web" && caller.bundler !== "jest");
  return {
    presets: [["babel-preset-expo", { web: { worklets: false, reanimated: false } }]],
    // Animations on a phone run the text of their functions, which a browser has no use for.
    plugins: isForBrowser
      ? [["react-native-worklets/plugin", { omitNativeOnlyData: true, substituteWebPlatformChecks: true }]]
      : [],
    env: { test: { plugins: [importByRequire] } },
  };
};

/** Tests run as scripts, which know no `import()`. */
function importByRequire({ template }) {
  const load = template.expression("Promise.resolve().then(() => require(FILE))");
  return {
    visitor: {
      Import: ({ parentPath }) => parentPath.replaceWith(load({ FILE: parentPath.node.arguments[0] })),
    },
  };
}
