import { useEffect, useRef, useState } from "react";
import { westernDigits } from "@/formatters";
import { useTimeout } from "@/hooks/useTimeout";
import { logger } from "@/services/logger";
import {
  getPlaceDetails,
  getPredictions,
  type PlaceDetails,
  type PlaceQuery,
  type PlacesCall,
  type Prediction,
} from "@/services/places";
import { useGooglePlacesSessionToken } from "./useGooglePlacesSessionToken";

const DEBOUNCE_MS = 500;

type Search = {
  text: string;
  status: "idle" | "typing" | "asking" | "answered" | "picking" | "failed";
  /** Those of the text before stay until the next ones come. */
  predictions: Prediction[];
};

type PlaceSearchOptions = { fingerprint: string; initialText: string; minLength: number; query: PlaceQuery };

/** The text of a search field and the places that fit it. Each change ends the call under way: no late answer counts. */
export function usePlaceSearch({ fingerprint, initialText, minLength, query }: PlaceSearchOptions) {
  const [search, setSearch] = useState<Search>({ text: initialText, status: "idle", predictions: [] });
  const { sessionToken, renewSessionToken } = useGooglePlacesSessionToken();
  const underWay = useRef<AbortController>(undefined);
  const change = (changes: Partial<Search>) => setSearch((before) => ({ ...before, ...changes }));

  useTimeout(suggest, search.status === "typing" ? DEBOUNCE_MS : undefined, search.text);
  useEffect(() => () => underWay.current?.abort(), []);

  /** Nothing when the call failed or was overtaken. */
  async function ask<Answer>(status: Search["status"], send: (call: PlacesCall) => Promise<Answer>) {
    underWay.current?.abort();
    underWay.current = new AbortController();
    const { signal } = underWay.current;
    change({ status });
    try {
      const answer = await send({ fingerprint, sessionToken: sessionToken.current, signal });
      return signal.aborted ? undefined : answer;
    } catch (error) {
      if (signal.aborted) return undefined;
      logger.error("GooglePlacesAutocomplete error encountered", { error });
      change({ status: "failed", predictions: [] });
      return undefined;
    }
  }

  async function suggest(): Promise<void> {
    const predictions = await ask("asking", (call) =>
      getPredictions(westernDigits(search.text), query, call),
    );
    if (predictions) change({ status: "answered", predictions });
  }

  function show(text: string): void {
    underWay.current?.abort();
    setSearch({ text, status: "idle", predictions: [] });
  }

  return {
    ...search,
    suggest,
    /** Puts a text into the field without searching for it. */
    show,
    type(text: string): void {
      underWay.current?.abort();
      if (text.trim().length < minLength) show(text);
      else change({ text, status: "typing" });
    },
    getDetails: (prediction: Prediction): Promise<PlaceDetails | undefined> =>
      ask("picking", (call) => getPlaceDetails(prediction, call)),
    /** Ends this search with its pick in the field. */
    finish(text: string): void {
      renewSessionToken();
      show(text);
    },
  };
}
