/** The least that lists, maps and cards need to know of a restaurant. */
export type restaurantPropTypes = {
  id: string;
  name: string;
  longitude: number;
  latitude: number;
  address?: {
    address1: string;
    address2?: string | null;
    country: string | null;
    postcode: string;
    state: string;
    suburb: string;
  };
};
export type restaurantsArrayPropTypes = readonly restaurantPropTypes[];

export type selectedLocationPropTypes = { latitude?: number; longitude?: number; name?: string };

export type productPropTypes = { name: string; image: string };
export type productsArrayPropTypes = readonly productPropTypes[];
