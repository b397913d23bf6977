import { clearTimers } from "mobx-react-lite";

// An observer whose drawing React threw away is released by a timer after ten seconds, which would keep the worker alive.
afterAll(() => clearTimers());
