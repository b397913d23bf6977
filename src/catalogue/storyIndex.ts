import type { StoryIndex } from "./collectStories";

// Metro makes this table of all files with such a name while it builds.
const storyFiles = require.context("..", true, /\.stories\.tsx$/);

export const storyIndex: StoryIndex = Object.fromEntries(
  storyFiles.keys().map((path) => [path, () => storyFiles(path)]),
);
