/*
 * Renders the same icon through the direct native views and through the package's elements, then
 * compares the props that reach the views. The elements serve as the reference, so the colours,
 * sizes and line ends that `PathIcon` converts itself have to agree with theirs.
 */
import { render, screen } from "@testing-library/react-native";
import { StyleSheet } from "react-native";
import { PathIcon, type PathIconProps } from "./PathIcon";
import { PathIcon as PathIconOfElements } from "./PathIcon.web";

test.each<Partial<PathIconProps>>([
  { fill: "#E31B23", width: "20px", height: "100%", style: { marginLeft: 4 } },
  { fill: "none", stroke: "black" },
])("with %p the phone's views are told what the package's own elements tell them", async (look) => {
  const icon = { grid: 24, path: "M4 7h16", strokeWidth: 2, ...look };
  const told = await drawnBy(<PathIcon {...icon} />);
  const expected = await drawnBy(<PathIconOfElements {...icon} />);
  // A view that is not found yields an empty object, which would match anything; this makes sure
  // that a path was drawn.
  expect(told.RNSVGPath).toMatchObject({ d: "M4 7h16" });
  // The match goes one way: the elements may tell their views more than `PathIcon` does.
  expect(expected).toMatchObject(told);
});

/** What each native view gets. The elements put a group around the path, from which it takes how lines end. */
async function drawnBy(icon: React.JSX.Element) {
  await render(icon);
  const propsOf = (type: string) => {
    const view = screen.container.queryAll((candidate) => candidate.type === type)[0];
    // Styles are merged into the props, so a size counts the same whichever way it was given.
    const props = { ...view?.props, ...StyleSheet.flatten(view?.props.style), style: null, children: null };
    return Object.fromEntries(
      Object.entries(props).filter(([, value]) => value !== null && value !== undefined),
    );
  };
  return {
    RNSVGSvgViewAndroid: propsOf("RNSVGSvgViewAndroid"),
    RNSVGPath: { ...propsOf("RNSVGGroup"), ...propsOf("RNSVGPath") },
  };
}
