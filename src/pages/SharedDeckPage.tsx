import { useParams } from 'react-router';
import { SharedPresentationPage } from '../presentations/SharedPresentationPage';

export default function SharedDeckPage() {
  const { token = '' } = useParams();
  return <SharedPresentationPage token={token} />;
}
