/*
 * Checks which pairs of method and path the page may send, one request per row. The rows go from
 * ordinary families and their narrow exceptions to encoded paths, where a separator is refused
 * except in the last segment of a DELETE for a tag or a price. There, "..%2F..%2Fuser" decodes to
 * "../../user" and fails on its ".." pieces, while "sci%2Ffi" splits into "sci" and "fi" and
 * passes.
 */
import { expect, test } from 'vitest'
import { acceptsStudioRequest } from './allowed-requests'

test.each([
  ['GET /api/universes', true],
  ['PATCH /api/universes/1', true],
  ['GET /api/oauth/connections', true],
  ['DELETE /api/oauth/connections/7', true],
  ['HEAD /api/desktop/session', true],
  ['GET /api/desktop/wiki/first-steps', true],
  ['POST /api/desktop/session', false],
  ['GET /api/desktop/wiki/first-steps/more', false],
  ['GET /api/desktop/return', false],
  ['POST /api/desktop/auth/redeem', false],
  ['GET /api/oauth/authorize', false],
  ['GET /api/oauth/connections-of-others', false],
  ['GET /api/Universes', false],
  ['GET /api/constructor', false],
  ['GET /api/', false],
  ['OPTIONS /api/universes', false],
  // Another path may hide behind what a server decodes once more.
  ['GET /api/universes/..%2Fdesktop%2freturn', false],
  ['GET /api/universes/%252e%252e/desktop', false],
  ['GET /api/universes\\..\\desktop', false],
  ['GET /api/images/a%20b.png', true],
  // A tag is free text in the last segment.
  ['DELETE /api/media/7/tags/sci%2Ffi', true],
  ['DELETE /api/media/7/tags/100%25', true],
  ['DELETE /api/media/7/tags/v1.5%2F', true],
  ['DELETE /api/media/7/tags/..%2F..%2Fuser', false],
  ['DELETE /api/media/7/tags/a%5C..', false],
  ['DELETE /api/media/7/tags/a%00', false],
  ['DELETE /api/media/7/tags/%ff%2F', false],
  ['DELETE /api/media/7%2F8/tags/a', false],
  ['POST /api/media/7/tags/sci%2Ffi', false],
  // So is the name of a model, under which its price stands.
  ['DELETE /api/admin/pricing-catalog/google%2Fnano-banana-3%2Fedit', true],
  ['DELETE /api/admin/pricing-catalog/..%2Fusers', false],
  ['PATCH /api/admin/pricing-catalog/google%2Fnano-banana-3', false],
  ['DELETE /api/admin/users/google%2Fnano-banana-3', false],
])('%s: %s', (request, isAccepted) => {
  // The path stays plain text: parsing it as a URL would turn backslashes into slashes and resolve
  // dots before the check saw them.
  const [method = '', path = ''] = request.split(' ')
  expect(acceptsStudioRequest(method, path)).toBe(isAccepted)
})
