/**
 * The hosts and addresses that this build talks to, for the host and the Studio alike.
 * A build for another service changes this file and nothing else.
 */

/** Where the cloud service lives unless a configuration names another place. */
export const defaultStudioOrigin = 'https://studio.tembrel.example'

/** Serves stored media; also the service's API host, under which some stored addresses were written. */
export const mediaHost = 'api.tembrel.example'

/** The public object storage behind the media host. */
export const objectStorageHost = 'storage.googleapis.com'

/** Delivers the results of an outside model provider, also from subdomains. */
export const resultDeliveryHost = 'replicate.delivery'

export const profilePictureHost = 'lh3.googleusercontent.com'

export const realtimeSpeechHost = 'api.openai.com'

export const supportMail = 'support@tembrel.example'

/** Outside pages that may open in the system browser, always over https. */
export const browserHosts = {
  accountSignIn: 'accounts.google.com',
  accountPolicies: 'policies.google.com',
  accountManagement: 'myaccount.google.com',
  accountDeveloperConsole: 'console.cloud.google.com',
  billingPortal: 'billing.stripe.com',
  checkout: 'checkout.stripe.com',
  paymentDocumentation: 'docs.stripe.com',
  tiktok: 'www.tiktok.com',
  tiktokAuthorization: 'open-api.tiktok.com',
  tiktokDevelopers: 'developers.tiktok.com',
  youtube: 'www.youtube.com',
  youtubeShortLinks: 'youtu.be',
  website: 'tembrel.example',
  webStudio: new URL(defaultStudioOrigin).host,
  worldGeneration: 'marble.worldlabs.ai',
}
