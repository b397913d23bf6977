// The app's own build, in which the files of BENCH_STAND_INS take the place of some modules.
const { resolve } = require("node:path");
const config = require("../metro.config");

const standIns = new Map(Object.entries(JSON.parse(process.env.BENCH_STAND_INS)));
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) =>
  standIns.has(name)
    ? { type: "sourceFile", filePath: resolve(standIns.get(name)) }
    : resolveRequest(context, name, platform);

module.exports = config;
