import { type RecaptchaAction, useRecaptcha } from "@/services/recaptcha";
import { useHasMemberLeft } from "@/stores/member/useHasMemberLeft";

/**
 * `useRecaptcha` for what a member changes of their own. A token can take long: it fails where they have signed out
 * meanwhile, since the next member would be changed in their place.
 */
export function useMemberRecaptcha() {
  const { executeRecaptcha } = useRecaptcha();
  const hasMemberLeft = useHasMemberLeft();

  return {
    async executeRecaptcha(action: RecaptchaAction): Promise<string> {
      const token = await executeRecaptcha(action);
      if (hasMemberLeft()) throw new Error("You were signed out before this was saved.");
      return token;
    },
  };
}
