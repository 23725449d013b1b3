/** Everything that is fixed when the app is built. */

const withoutTrailingSlashes = (address: string) => address.replace(/\/+$/, '');

/** Scheme and host of the backend; empty means the page's own origin. */
export const apiBaseUrl = withoutTrailingSlashes(import.meta.env.VITE_API_BASE_URL ?? '');

/** Public origin of the web app, on which links to shared meetings live. */
export const webAppOrigin = withoutTrailingSlashes(
  import.meta.env.VITE_WEB_APP_ORIGIN || (globalThis.location?.origin ?? ''),
);

/** Websocket address of the speech server; "/" means the page's own origin, empty a server at hand. */
export const speechServerUrl: string = (import.meta.env.VITE_SPEECH_SERVER_URL ?? '').trim();

/** Whether every user of this build keeps a local log of what happens during capture. */
export const recordingDiagnosticsEnabled: boolean =
  import.meta.env.VITE_RECORDING_DIAGNOSTICS === '1';

/** The domain under which browsers give each extension a host of its own to return to. */
export const extensionRedirectDomain =
  (import.meta.env.VITE_EXTENSION_REDIRECT_DOMAIN ?? '').trim().toLowerCase() ||
  'extensions.invalid';

export const frontendVersion = '1.0.0';

const operatorName: string = import.meta.env.VITE_OPERATOR_NAME || 'Example Company';
const websiteAddress: string = import.meta.env.VITE_OPERATOR_WEBSITE || 'https://www.example.com';

/** Who runs this service, as the privacy policy names them. */
export const privacyContact = {
  operatorName,
  contactEmail: import.meta.env.VITE_PRIVACY_EMAIL || 'privacy@example.com',
  websiteAddress,
  websiteDisplayText: withoutTrailingSlashes(websiteAddress.replace(/^https?:\/\//i, '')),
  footerNotice: import.meta.env.VITE_FOOTER_NOTICE || `© 2026 ${operatorName}. Velmio.`,
};

/** Who sends the invoices that administrators print. */
export const invoiceProviderDetails = {
  legalName: import.meta.env.VITE_INVOICE_LEGAL_NAME || 'Example Company',
  internationalName: import.meta.env.VITE_INVOICE_INTERNATIONAL_NAME || 'Example Company Ltd.',
  taxCode: import.meta.env.VITE_INVOICE_TAX_CODE || '0000000000',
  address: import.meta.env.VITE_INVOICE_ADDRESS || '1 Example Street',
  phone: import.meta.env.VITE_INVOICE_PHONE || '+00 000 000 000',
  email: import.meta.env.VITE_INVOICE_EMAIL || 'billing@example.com',
  website: import.meta.env.VITE_INVOICE_WEBSITE || 'www.example.com',
};
