import { useLocation } from 'react-router';
import { ProjectsHome } from '../home/ProjectsHome';
import { readProjectsAhead } from '../home/useDashboardProjects';

const modes = { '/categories': 'categories', '/projects': 'projects' } as const;

const isModePath = (path: string): path is keyof typeof modes => path in modes;

export const prepare = readProjectsAhead;

export default function HomePage() {
  const { pathname } = useLocation();
  const mode = isModePath(pathname) ? modes[pathname] : 'dashboard';
  // Each mode reads its remembered choices when it opens.
  return <ProjectsHome key={mode} mode={mode} />;
}
