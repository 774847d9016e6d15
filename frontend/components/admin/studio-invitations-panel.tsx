/**
 * Has no props or state and renders nothing, returning null.
 */
export function StudioInvitationsPanel() {
  return null
}
