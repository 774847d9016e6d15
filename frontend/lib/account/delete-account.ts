import { changeRecord } from '../api/record-request'
import { text } from '../language/text'
import { sessionClearedEvent, signOut } from '../session/desktop-session'

/** Deletes the signed-in person's account with everything in it, and leads back to the login screen. */
export async function deleteAccount() {
  await changeRecord('/api/user/delete', {
    method: 'POST',
    failure: async () => text('Failed to delete account'),
  })
  try {
    await signOut()
  } catch (error) {
    // While a film is being exported, the window keeps its session. Of that account nothing is left all the same.
    console.error('Signing out after the account was deleted failed:', error)
    window.dispatchEvent(new Event(sessionClearedEvent))
  }
}
