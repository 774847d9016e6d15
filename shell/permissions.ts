import type { Protocol } from 'devtools-protocol'
import type { DevToolsSession } from './devtools'

/**
 * What a page may use. The policy alone decides about the microphone, page by page; the grant only spares
 * the person a question of the browser's.
 */
export function pageHeaders(mayUseMicrophone: boolean): Record<string, string> {
  const refused = ['camera', 'display-capture', 'geolocation', 'usb', 'serial', 'hid', 'midi', 'payment']
  return {
    'permissions-policy': [
      `microphone=(${mayUseMicrophone ? 'self' : ''})`,
      ...refused.map((name) => `${name}=()`),
    ].join(', '),
    // No pop-ups: the browser would show a new window for a moment before it can be closed.
    'content-security-policy':
      'sandbox allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-pointer-lock',
  }
}

export type Permission = Protocol.Browser.PermissionType

/** Everything that is not granted here is refused without a question. */
export async function grantPermissions(
  browser: DevToolsSession,
  { origins, permissions }: { origins: string[]; permissions: Permission[] },
): Promise<void> {
  await Promise.all(
    origins.map((origin) => browser.send('Browser.grantPermissions', { origin, permissions })),
  )
}
