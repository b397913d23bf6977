import { appIdentity } from "@/platform/appIdentity";
import { fetchUnlessSilent } from "@/platform/fetchUnlessSilent";
import { getConfig, getGooglePlacesAPIKey } from "./config";

const GOOGLE_PLACES = "https://maps.googleapis.com/maps/api/place";
const SILENCE_LIMIT_MS = 10_000;

/** A place that fits what was typed. */
export type Prediction = {
  place_id: string;
  description: string;
  /** The parts of the description, from the door to the country. */
  terms: { value: string }[];
  structured_formatting: { main_text: string; secondary_text?: string };
};

export type PlaceDetails = {
  address_components: { long_name: string; types: string[] }[];
  geometry: { location: { lat: number; lng: number } };
};

export type PlaceQuery = {
  /** "au" or "nz". */
  countryCode: string;
  types?: "address";
};

export type PlacesCall = {
  /** Of `getCertificateFingerprint`: the key works for this app only. */
  fingerprint: string;
  /** The calls that share one are billed as one search. */
  sessionToken: string;
  signal: AbortSignal;
};

export async function getCertificateFingerprint(): Promise<string> {
  return (await appIdentity.getAndroidCertificateFingerprint()).toUpperCase();
}

/** Rejects when the service can't be reached or refuses, as `getPlaceDetails` does. */
export async function getPredictions(
  input: string,
  { countryCode, ...query }: PlaceQuery,
  call: PlacesCall,
): Promise<Prediction[]> {
  const parameters = { ...query, input, components: `country:${countryCode}` };
  return (await ask<{ predictions: Prediction[] }>("autocomplete", parameters, call)).predictions;
}

export async function getPlaceDetails({ place_id }: Prediction, call: PlacesCall): Promise<PlaceDetails> {
  const parameters = { place_id, fields: "address_component,geometry" };
  const { result } = await ask<{ result?: PlaceDetails }>("details", parameters, call);
  if (!result) throw new Error("The place no longer exists");
  return result;
}

async function ask<Answer>(
  operation: string,
  parameters: Record<string, string>,
  { fingerprint, sessionToken, signal }: PlacesCall,
): Promise<Answer> {
  const key = getGooglePlacesAPIKey() ?? "";
  const query = new URLSearchParams({ ...parameters, key, language: "en", sessiontoken: sessionToken });
  const { response, text } = await fetchUnlessSilent(
    `${getConfig().PLACES_ENDPOINT || GOOGLE_PLACES}/${operation}/json?${query}`,
    {
      headers: { "X-Android-Package": appIdentity.bundleIdentifier, "X-Android-Cert": fingerprint },
      signal,
      silenceLimitMs: SILENCE_LIMIT_MS,
    },
  );
  if (!response.ok) throw new Error(`The address search answered with status ${response.status}`);
  const answer: Answer & { status: string; error_message?: string } = JSON.parse(text);
  if (answer.status === "OK" || answer.status === "ZERO_RESULTS") return answer;
  throw new Error([answer.status, answer.error_message].filter(Boolean).join(": "));
}
