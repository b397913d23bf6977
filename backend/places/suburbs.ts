/*
 * Holds the fixed table of places that the local address search runs on, by market. The rows are
 * written in groups, and `within` gives each row of a group the same area and state. `findPlaces`
 * makes one candidate of each suburb and one of each of its streets, and the details call derives
 * coordinates from the same data. The order of the rows counts: sorting keeps it among places that
 * fit equally well, and only the first five are suggested.
 */
import type { Market } from "../world/createWorld";

/**
 * A suburb travels as JSON inside a `place_id` and back, so it must stay plain data.
 */
export type Suburb = {
  name: string;
  /** As it is written on an envelope; New Zealand writes the city. */
  area: string;
  /**
   * The full name, which only the address details give; suggestions show `area`, as in "VIC" for
   * "Victoria". The search doesn't look here, so typing "Queensland" finds nothing.
   */
  state: string;
  /**
   * A string, because a number would lose the leading zero of Darwin's "0800", and because the
   * search matches its first digits. A place without one simply can't be found by postcode.
   */
  postcode?: string;
  /**
   * Degrees, negative in the south. It is the point of the suburb and of its first street; each
   * later street lies 0.002 further north, so Southbank's third is at -37.8253 + 0.004 = -37.8213.
   */
  latitude: number;
  /**
   * Degrees, positive in the east. Waitangi lies beyond the 180th meridian at -176.5604, so plain
   * subtraction puts it 351 degrees from Auckland Central instead of about 9.
   */
  longitude: number;
  /**
   * The position of a street sets its latitude, so reordering moves streets. Names must be unique
   * within a suburb, since the lookup takes the first match, but they do repeat between suburbs:
   * Southbank and Ballarat both have a Sturt Street.
   */
  streets: string[];
};

/**
 * Values are told apart by position, so a missing postcode has to be written as `undefined`;
 * leaving it out would shift the coordinates. Everything after the longitude is a street.
 */
type Row = [
  name: string,
  postcode: string | undefined,
  latitude: number,
  longitude: number,
  ...streets: string[],
];

/**
 * Shown in suggestions and details but not searched: a typed "Australia" fits no word of a place,
 * and one word that doesn't fit rules a place out.
 */
export const countries: Record<Market, string> = { au: "Australia", nz: "New Zealand" };

/** All that the address search knows: the restaurants' suburbs, their neighbours, and a few far from any. */
export const suburbs: Record<Market, Suburb[]> = {
  au: [
    ...within("VIC", "Victoria", [
      // The restaurant of Southbank delivers to the first four at any hour.
      ["Southbank", "3006", -37.8253, 144.9641, "City Road", "Kavanagh Street", "Sturt Street"],
      ["South Melbourne", "3205", -37.834, 144.9577, "Clarendon Street", "Coventry Street", "Park Street"],
      ["Melbourne", "3000", -37.8142, 144.9632, "Collins Street", "Bourke Street", "Flinders Lane"],
      ["Richmond", "3121", -37.823, 144.998, "Swan Street", "Bridge Road", "Church Street"],
      ["Carlton", "3053", -37.7996, 144.9668, "Lygon Street", "Drummond Street", "Rathdowne Street"],
      ["Fitzroy", "3065", -37.7984, 144.9783, "Smith Street", "Brunswick Street", "Gertrude Street"],
      ["Brunswick", "3056", -37.7667, 144.9628, "Sydney Road", "Albion Street"],
      ["Tullamarine", "3043", -37.7012, 144.8813, "Mickleham Road", "Melrose Drive"],
      // Only Richmond delivers here, whose drivers are busy at dinner.
      ["Hawthorn", "3122", -37.822, 145.0352, "Glenferrie Road", "Burwood Road"],
      // Too far for a courier.
      ["Frankston", "3199", -38.1444, 145.1258, "Beach Street", "Nepean Highway"],
      ["Ballarat", "3350", -37.5622, 143.8503, "Lydiard Street", "Sturt Street"],
      ["Geelong", "3220", -38.1485, 144.3604, "Moorabool Street", "Malop Street"],
      ["Wilsons Promontory", undefined, -39.0306, 146.3213, "Lighthouse Track"],
    ]),
    ...within("NSW", "New South Wales", [
      ["Sydney", "2000", -33.8688, 151.2093, "George Street", "Pitt Street"],
      ["Newtown", "2042", -33.8971, 151.1793, "King Street", "Wilson Street"],
      ["Marrickville", "2204", -33.9111, 151.1549, "Illawarra Road", "Addison Road"],
      ["Parramatta", "2150", -33.8148, 151.0017, "Macquarie Street", "Church Street"],
      ["Bondi Junction", "2022", -33.8925, 151.2502, "Oxford Street", "Bronte Road"],
    ]),
    ...within("QLD", "Queensland", [
      ["Brisbane", "4000", -27.4698, 153.0251, "Queen Street", "Adelaide Street"],
      ["Fortitude Valley", "4006", -27.4565, 153.0345, "Ann Street", "James Street"],
      ["Surfers Paradise", "4217", -28.0023, 153.4281, "Cavill Avenue", "Orchid Avenue"],
    ]),
    ...within("SA", "South Australia", [
      ["Adelaide", "5000", -34.9285, 138.6007, "Rundle Street"],
      ["Glenelg", "5045", -34.9803, 138.5155, "Jetty Road", "Moseley Street"],
    ]),
    ...within("WA", "Western Australia", [
      ["Perth", "6000", -31.9523, 115.8613, "Hay Street"],
      ["Northbridge", "6003", -31.9462, 115.8563, "William Street", "Aberdeen Street"],
      ["Fremantle", "6160", -32.0561, 115.7471, "South Terrace", "High Street"],
    ]),
    ...within("NT", "Northern Territory", [
      ["Darwin City", "0800", -12.4625, 130.8418, "Mitchell Street", "Cavenagh Street"],
      // No restaurant is within a day's drive.
      ["Alice Springs", "0870", -23.698, 133.8807, "Todd Street"],
    ]),
    ...within("TAS", "Tasmania", [["Hobart", "7000", -42.8826, 147.3257, "Elizabeth Street"]]),
    ...within("ACT", "Australian Capital Territory", [
      ["Canberra", "2601", -35.2809, 149.13, "London Circuit"],
      ["Braddon", "2612", -35.2722, 149.1341, "Lonsdale Street", "Mort Street"],
    ]),
  ],
  nz: [
    ...within("Auckland", "Auckland", [
      // The restaurant of Auckland Central delivers to the first four at any hour.
      ["Auckland Central", "1010", -36.8501, 174.7645, "Queen Street", "Hobson Street", "Symonds Street"],
      ["Ponsonby", "1011", -36.8525, 174.7445, "Ponsonby Road", "Franklin Road", "Richmond Road"],
      ["Parnell", "1052", -36.8566, 174.7812, "Parnell Road", "Gladstone Road"],
      ["Newmarket", "1023", -36.8689, 174.7779, "Broadway", "Khyber Pass Road", "Nuffield Street"],
      ["Takapuna", "0622", -36.7877, 174.7703, "Hurstmere Road", "Anzac Street"],
      ["Manukau", "2104", -36.9916, 174.8784, "Great South Road", "Ronwood Avenue"],
      // Too far for a courier.
      ["Pukekohe", "2120", -37.2004, 174.9035, "King Street", "Edinburgh Street"],
      ["Rangitoto Island", undefined, -36.7869, 174.8601, "Summit Track"],
    ]),
    ...within("Hamilton", "Waikato", [
      ["Hamilton Central", "3204", -37.7878, 175.2812, "Victoria Street", "Anglesea Street"],
    ]),
    ...within("Tauranga", "Bay of Plenty", [
      ["Mount Maunganui", "3116", -37.6398, 176.1864, "Maunganui Road", "Marine Parade"],
    ]),
    ...within("Rotorua", "Bay of Plenty", [["Rotorua", "3010", -38.1378, 176.2514, "Fenton Street"]]),
    ...within("Wellington", "Wellington", [
      ["Te Aro", "6011", -41.2951, 174.7762, "Cuba Street", "Courtenay Place"],
      ["Newtown", "6021", -41.3122, 174.7794, "Riddiford Street"],
      ["Petone", "5012", -41.2257, 174.8722, "Jackson Street"],
    ]),
    ...within("Christchurch", "Canterbury", [
      ["Riccarton", "8011", -43.5301, 172.5997, "Riccarton Road", "Clarence Street"],
    ]),
    ...within("Queenstown", "Otago", [
      ["Queenstown", "9300", -45.0302, 168.6615, "Shotover Street", "Camp Street"],
    ]),
    ...within("Chatham Islands", "Chatham Islands", [["Waitangi", "8016", -43.9528, -176.5604, "Tuku Road"]]),
    // No restaurant is within hours.
    ...within("Kaitaia", "Northland", [["Kaitaia", "0410", -35.1149, 173.2629, "Commerce Street"]]),
  ],
};

/**
 * Runs while `suburbs` above is being built, which works because function declarations are
 * hoisted; a `const` arrow function in this position would throw. Areas that share a state need a
 * call each, as Tauranga and Rotorua do for Bay of Plenty.
 */
function within(area: string, state: string, rows: Row[]): Suburb[] {
  return rows.map(([name, postcode, latitude, longitude, ...streets]) => ({
    name,
    area,
    state,
    postcode,
    latitude,
    longitude,
    streets,
  }));
}
