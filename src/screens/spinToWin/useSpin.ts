/*
 * Keeps the state of one spin and moves it on. Two timers take it from rest through the wind-up to
 * the spin, while `doSpin` waits for the store's answer and sets the outcome. Each timer has a
 * delay only in its own stage, so an outcome leaves neither of them one.
 */
import { useState } from "react";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { useTimeout } from "@/hooks/useTimeout";
import { getErrorMessage } from "@/services/api/ApiError";
import { NO_PRIZE } from "@/stores/competition/Prize";
import { useRootStore } from "@/stores/RootStoreContext";
import { ANIMATION_DURATION, type SpinStatus, STATUS } from "./spinStates";

const { SPIN_INIT, SPIN_START, SPIN_CONTINUE } = ANIMATION_DURATION;
/**
 * 0 + 1000 + 3 × 900 = 3700 ms.
 */
const ENTRY_DELAY = SPIN_INIT + SPIN_START + 3 * SPIN_CONTINUE;

/** Stages a spin. The server decides it, and the store files its prize even when the screen has closed. */
export function useSpin() {
  const { CompetitionStore } = useRootStore();
  const [status, setStatus] = useState<SpinStatus>(STATUS.INITIAL);
  const [spinning, setSpinning] = useState(false);
  const [prize, setPrize] = useState(NO_PRIZE);
  const [errorMessage, setErrorMessage] = useState<string | null>(null);

  // The status is INITIAL at rest too, so `spinning` is what tells that a start is due.
  useTimeout(() => setStatus(STATUS.START), spinning && status === STATUS.INITIAL ? SPIN_INIT : undefined);
  useTimeout(() => setStatus(STATUS.SPIN), status === STATUS.START ? SPIN_START : undefined);

  const doSpin = useOneAtATime(async () => {
    setSpinning(true);
    setStatus(STATUS.INITIAL);
    setErrorMessage(null);
    try {
      const won = await CompetitionStore.enter(ENTRY_DELAY);
      // `undefined` means signed out; any other empty answer is a loss.
      const hasSignedOut = won === undefined;
      setPrize(won ?? NO_PRIZE);
      if (hasSignedOut) setStatus(STATUS.INITIAL);
      else setStatus(won ? STATUS.WIN : STATUS.LOSE);
    } catch (error) {
      setErrorMessage(getErrorMessage(error));
      setStatus(STATUS.ERROR);
    }
    // Reached after a failure too. Left true, it would make the INITIAL of a sign-out start the
    // wheel again.
    setSpinning(false);
  });

  return { doSpin, status, setStatus, prize, errorMessage, spinning };
}
