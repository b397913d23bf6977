import { createContext, type ReactNode, useContext, useEffect, useState } from "react";

/** Without a provider, as in a story or a test, nothing has to wait. */
const FirstFrameContext = createContext(true);

/** True once the app's first frame is painted. What that frame can do without waits for it. */
export function useIsFirstFrameDrawn(): boolean {
  return useContext(FirstFrameContext);
}

export function FirstFrameProvider({ onDrawn, children }: { onDrawn: () => void; children: ReactNode }) {
  const [isDrawn, setIsDrawn] = useState(false);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // This is called just before the frame is painted.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => {
        setIsDrawn(true);
        onDrawn();
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [onDrawn]);

  return <FirstFrameContext value={isDrawn}>{children}</FirstFrameContext>;
}
