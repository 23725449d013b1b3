import { useEffect, useMemo, useRef } from 'react';
import { useNavigate } from 'react-router';

export type Router = {
  /** Opens an in-app route as a new step of the history. */
  push: (route: string) => void;
  /** Opens an in-app route in place of the current one. */
  replace: (route: string) => void;
};

/** Navigation whose functions never change, so that effects may depend on them. */
export function useRouter(): Router {
  const navigate = useNavigate();
  const latest = useRef(navigate);
  useEffect(() => {
    latest.current = navigate;
  });
  return useMemo(
    () => ({
      push: (route) => void latest.current(route),
      replace: (route) => void latest.current(route, { replace: true }),
    }),
    [],
  );
}
