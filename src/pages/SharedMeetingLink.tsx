import { Navigate, useParams } from 'react-router';

/** Links to shared meetings carry the token in their path; the guest's page reads it from the query. */
export default function SharedMeetingLink() {
  const { token = '' } = useParams();
  return <Navigate replace to={`/recordings/share/detail?token=${encodeURIComponent(token)}`} />;
}
