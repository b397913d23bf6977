// The app's own build, in which the file BENCH_ROOT stands for the app's root.
const config = require("../metro.config");

const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) =>
  name === "@/app/Root"
    ? { type: "sourceFile", filePath: process.env.BENCH_ROOT }
    : resolveRequest(context, name, platform);

module.exports = config;
