/*
 * Checks that a call comes from the app, then either passes it on to Google or answers it from the
 * local suburbs, depending on the key. The two local operations belong together: `suggest` packs
 * each whole place into its `place_id`, and `describe` unpacks that id into address parts and
 * coordinates.
 */
import { type FoundPlace, findPlaces } from "./findPlaces";
import { countries } from "./suburbs";

/** Any other key is one of Google's own. */
export const placesKey = "local";

const GOOGLE_PLACES = "https://maps.googleapis.com/maps/api/place";

/** A higher house number is suggested as it was typed, but its details know only the street. */
const LAST_KNOWN_NUMBER = 499;

/** Answers as Google Places does, whose refusals too come with the HTTP status 200. */
export function answerPlacesCall(
  operation: string,
  query: URLSearchParams,
  headers: Headers,
): Response | Promise<Response> {
  // The fingerprint must be 40 hex digits in upper case without colons; a missing header fails the
  // pattern.
  const isTheApp =
    headers.has("x-android-package") && /^[\dA-F]{40}$/.test(headers.get("x-android-cert") ?? "");
  // This comes before the check of the operation, so a caller without a key is denied even for an
  // unknown one.
  if (!query.get("key") || !isTheApp) {
    return Response.json({
      status: "REQUEST_DENIED",
      error_message: "This application may not use this key.",
    });
  }
  if (operation !== "autocomplete" && operation !== "details") {
    return new Response("Nothing here", { status: 404 });
  }
  if (query.get("key") !== placesKey) return askGoogle(operation, query, headers);
  return Response.json(operation === "autocomplete" ? suggest(query) : describe(query.get("place_id") ?? ""));
}

/** For a page in a browser, which Google itself doesn't answer. */
async function askGoogle(operation: string, query: URLSearchParams, headers: Headers): Promise<Response> {
  const answer = await fetch(`${GOOGLE_PLACES}/${operation}/json?${query}`, {
    headers: {
      "x-android-package": headers.get("x-android-package") ?? "",
      "x-android-cert": headers.get("x-android-cert") ?? "",
    },
  });
  return new Response(await answer.text(), { status: answer.status });
}

function suggest(query: URLSearchParams) {
  // Any other value, or none, searches Australia.
  const market = query.get("components") === "country:nz" ? "nz" : "au";
  const places = findPlaces(market, query.get("input") ?? "", {
    onlyStreets: query.get("types") === "address",
  });
  return { status: places.length > 0 ? "OK" : "ZERO_RESULTS", predictions: places.map(toPrediction) };
}

/**
 * Number 15, unit 3 in Smith Street becomes "3/15 Smith Street, Fitzroy VIC, Australia"; a suburb
 * alone becomes "Carlton VIC, Australia".
 */
function toPrediction(place: FoundPlace) {
  const { market, suburb, street, number, unit } = place;
  const door = unit ? `${unit}/${number}` : number;
  const main = street ? [door, street].filter(Boolean).join(" ") : suburb.name;
  // "Carlton VIC", but "Ponsonby, Auckland".
  const afterSuburb = market === "au" ? " " : ", ";
  const secondary = `${street ? suburb.name + afterSuburb : ""}${suburb.area}, ${countries[market]}`;
  return {
    // The server keeps nothing between the two calls.
    place_id: Buffer.from(JSON.stringify(place)).toString("base64url"),
    description: `${main}${street ? ", " : afterSuburb}${secondary}`,
    structured_formatting: { main_text: main, secondary_text: secondary },
    terms: [door, street, suburb.name, suburb.area, countries[market]]
      .filter(Boolean)
      .map((value) => ({ value })),
  };
}

function describe(placeId: string) {
  const place = readPlaceId(placeId);
  if (!place) return { status: "INVALID_REQUEST" };
  const { market, suburb, street, number, unit } = place;
  // "12a" counts as 12. Without a number this is NaN, for which the comparison below is false, so
  // no door is given.
  const house = Number.parseInt(number ?? "", 10);
  const isKnown = house <= LAST_KNOWN_NUMBER;
  const components = {
    subpremise: isKnown ? unit : undefined,
    street_number: isKnown ? number : undefined,
    route: street,
    locality: suburb.name,
    administrative_area_level_1: suburb.state,
    country: countries[market],
    postal_code: suburb.postcode,
  };
  // Parts without a name are left out, such as the postcode of Wilsons Promontory. Number 15 in
  // Bridge Road, Richmond's second street, lies at latitude -37.823 + 0.002 and longitude 144.998
  // + 0.00015.
  return {
    status: "OK",
    result: {
      address_components: Object.entries(components)
        .filter(([, name]) => name)
        .map(([type, name]) => ({ long_name: name, short_name: name, types: [type] })),
      // Streets lie about 200 m apart, houses 1 m.
      geometry: {
        location: {
          lat: suburb.latitude + (street ? suburb.streets.indexOf(street) * 0.002 : 0),
          lng: suburb.longitude + (isKnown ? house * 0.00001 : 0),
        },
      },
    },
  };
}

function readPlaceId(placeId: string): FoundPlace | undefined {
  try {
    return JSON.parse(Buffer.from(placeId, "base64url").toString());
  } catch {
    // An id that isn't JSON ends as INVALID_REQUEST instead of an exception.
    return undefined;
  }
}
