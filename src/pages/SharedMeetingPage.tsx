import { Navigate, useParams, useSearchParams } from 'react-router';
import { RecordingShareView } from '../meeting_workspace/RecordingShareView';

export default function SharedMeetingPage() {
  const [query] = useSearchParams();
  // Links end with their token. One that the app itself opens, as after signing in, comes here as it is.
  const { token } = useParams();
  if (token)
    return <Navigate replace to={`/recordings/share/detail?token=${encodeURIComponent(token)}`} />;
  return <RecordingShareView token={(query.get('token') ?? '').trim()} />;
}
