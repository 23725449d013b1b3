import { normalizeRoutePath } from './inAppHistory';

/** Where back ends: it never leaves the app. */
const rootPaths = ['/', '/dashboard', '/categories', '/history', '/auth/login'];

/** Signed-out screens that the sign-in screen leads to. */
const authSidePaths = ['/auth/register', '/auth/forgot-password', '/auth/delete-account'];

type Place = {
  path: string;
  query: string;
  /** The back target that the page gave the frame. */
  backHref?: string;
};

type BackDecision =
  | { type: 'none' }
  | { type: 'minimize-workspace' }
  | { type: 'navigate'; target: string };

/** Where back leads from a page that nothing came before. */
function backFallbackTarget({ path, query, backHref }: Place): string {
  if (!authSidePaths.includes(normalizeRoutePath(path))) return backHref || '/dashboard';
  const next = new URLSearchParams(query).get('next');
  return next ? `/auth/login?next=${encodeURIComponent(next)}` : '/auth/login';
}

/** What a back press does when no layer above the page took it. */
export function decideBackAction(
  facts: Place & {
    isModalVisible: boolean;
    isWorkspaceVisible: boolean;
    /** The page before this one, when there is one. */
    previousUrl?: string;
  },
): BackDecision {
  if (facts.isModalVisible) return { type: 'none' };
  if (facts.isWorkspaceVisible) return { type: 'minimize-workspace' };
  if (rootPaths.includes(normalizeRoutePath(facts.path))) return { type: 'none' };
  return { type: 'navigate', target: facts.previousUrl ?? backFallbackTarget(facts) };
}
