/**
 * Names the stages of a spin, gives the lengths of its movements in milliseconds, and tells the
 * three stages that end it from the others.
 */
export const STATUS = {
  INITIAL: "initial",
  /** The wind-up. */
  START: "start",
  SPIN: "spin",
  WIN: "win",
  LOSE: "lose",
  ERROR: "error",
} as const;

export type SpinStatus = (typeof STATUS)[keyof typeof STATUS];

export const ANIMATION_DURATION = {
  SPIN_INIT: 0,
  SPIN_START: 1000,
  /** One turn at full speed. */
  SPIN_CONTINUE: 900,
  /** The run-out. */
  SPIN_STOP: 3000,
} as const;

export function isOutcome(status: SpinStatus): boolean {
  return status === STATUS.WIN || status === STATUS.LOSE || status === STATUS.ERROR;
}
