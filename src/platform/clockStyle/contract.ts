/** How the user has told the device to write times. */
export type ClockStyle = {
  /** "18:30" rather than "6:30 pm". */
  uses24HourClock(): boolean;
};
