import { FIT_PADDING, type MapRegion } from "../contract";
import { Camera, project } from "./Camera";

const carlton = { latitude: -37.8001, longitude: 144.9671 };
const geelong = { latitude: -38.1499, longitude: 144.3617 };
const hobart = { latitude: -42.8821, longitude: 147.3272 };

function aCamera() {
  const camera = new Camera();
  const regions: MapRegion[] = [];
  camera.onRest = (region) => regions.push(region);
  camera.resize(400, 600);
  return { camera, regions };
}

test("fitting fills the map as far as its padding, across or down", () => {
  const { camera } = aCamera();

  camera.fitTo([carlton, geelong]);
  expect(camera.toScreen(project(geelong)).x).toBeCloseTo(FIT_PADDING.left);
  expect(camera.toScreen(project(carlton)).x).toBeCloseTo(400 - FIT_PADDING.right);

  camera.fitTo([carlton, hobart]);
  expect(camera.toScreen(project(carlton)).y).toBeCloseTo(FIT_PADDING.top);
  expect(camera.toScreen(project(hobart)).y).toBeCloseTo(600 - FIT_PADDING.bottom);
});

test("a single marker is shown with its neighbourhood, and showing the reported region keeps the zoom", () => {
  const { camera, regions } = aCamera();
  camera.fitTo([carlton]);
  const { scale } = camera;
  expect(regions[0]?.longitudeDelta).toBeCloseTo(0.034, 3);

  camera.show(regions[0]!);
  expect(camera.scale / scale).toBeCloseTo(1, 3);
});

test.each([1, 2, 0.25, 1_000_000])("what is held stays under the finger at a zoom of %d", (zoom) => {
  const { camera } = aCamera();
  camera.fitTo([carlton, geelong]);

  camera.drag(camera.toScreen(project(geelong)), { x: 310, y: 45 }, zoom);
  expect(camera.toScreen(project(geelong))).toEqual({ x: expect.closeTo(310), y: expect.closeTo(45) });
});
