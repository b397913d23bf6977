/*
 * Renders an `ImgixImage` and searches the output for the address it asks for. The cases cover an
 * asset moved to the image service, another host that keeps its name but gets the parameters, and
 * an SVG left as it was.
 */
import { render, screen } from "@testing-library/react-native";
import { deviceDPR } from "@/components/ui/getOptimizedImageUri";
import { ImgixImage } from "./ImgixImage";
import { ThemeProvider, theme } from "./theme";

/**
 * The density is read from the device module, so the expectation holds whatever it is.
 */
const rest = `h=80&dpr=${deviceDPR}&auto=format%2Ccompress`;

test.each([
  {
    uri: "https://assets.ardels.example/a.png",
    asked: `https://ardels.imgix.example/a.png?fit=crop&w=100.5&${rest}`,
  },
  {
    uri: "https://other.example/a.png",
    params: { fit: "max", w: 7 },
    asked: `https://other.example/a.png?fit=max&w=7&${rest}`,
  },
  { uri: "https://assets.ardels.example/a.SVG", asked: "https://assets.ardels.example/a.SVG" },
])("$uri is asked for as $asked", async ({ uri, params, asked }) => {
  await render(
    <ThemeProvider theme={theme}>
      <ImgixImage height={80} params={params} source={{ uri }} width={100.5} />
    </ThemeProvider>,
  );
  // The quotes make the match exact at both ends.
  expect(JSON.stringify(screen.toJSON())).toContain(`"${asked}"`);
});
