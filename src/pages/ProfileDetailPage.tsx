import { useSearchParams } from 'react-router';
import { PublicProfileWorkspace } from '../account/PublicProfileWorkspace';

export default function ProfileDetailPage() {
  const [query] = useSearchParams();
  return <PublicProfileWorkspace userId={query.get('id') ?? ''} />;
}
