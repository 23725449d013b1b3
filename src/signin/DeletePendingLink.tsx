import { Link } from 'react-router';

type DeletePendingLinkProps = { email: string; children: string };

/** Inside a notice: the way to delete an account that nobody has enabled yet. */
export function DeletePendingLink({ email, children }: DeletePendingLinkProps) {
  return (
    <Link
      className="DeletePendingLink"
      to={`/auth/delete-account?email=${encodeURIComponent(email)}`}
    >
      {children}
    </Link>
  );
}
