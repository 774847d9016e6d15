/*
 * Answers the requests people make about their own account: profile, picture, focal point, guide
 * settings, disk usage and deletion. The picture is a column of the user's row, while the focal
 * point and the guide settings share one 'accountSettings' record in the person's store. That
 * record needn't exist: reading fills in starting values, and the first change creates it. Storing
 * or removing a picture goes through one function, which also resets the focal point and removes
 * the former file.
 */
import { diskUsage } from '../media/disk-usage'
import { receiveUpload } from '../media/receive-upload'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import type { User } from '../sessions/users'
import { sentFocalPoint } from '../worlds/focal-points'
import { deleteAccount } from './delete-account'

/** What the signed-in person sees and sets of their own account. */
export const account: RouteGroup = {
  routes: [
    { method: 'GET', path: '/user/me', run: ({ user }) => profile(user) },
    { method: 'POST', path: '/user/avatar', runAsync: takePicture },
    {
      method: 'DELETE',
      path: '/user/avatar',
      // Taking the picture back is storing null, so the old file and the focal point are dealt
      // with just as when a new picture replaces it.
      runAsync: (call) => storePicture(call, null),
    },
    {
      method: 'GET',
      path: '/user/focal-point',
      run: (call) => ({ focal_point: settings(call).focal_point }),
    },
    {
      method: 'PUT',
      path: '/user/focal-point',
      run: (call) => ({
        focal_point: changeSettings(call, { focal_point: sentFocalPoint(call) }).focal_point,
      }),
    },
    { method: 'GET', path: '/user/studio-guides', run: (call) => guidePrefs(settings(call)) },
    {
      method: 'PUT',
      path: '/user/studio-guides',
      run(call) {
        const { enabled, dismissed_guide_ids: dismissed = [] } = call.body
        // Leaving `enabled` out is allowed and keeps the held value. Null is neither missing nor a
        // boolean, so it is refused.
        if (enabled !== undefined && typeof enabled !== 'boolean') {
          throw new Refusal(400, 'Page guides are either on or off.')
        }
        if (!Array.isArray(dismissed) || dismissed.some((id) => typeof id !== 'string')) {
          throw new Refusal(400, 'Name the dismissed guides in a list.')
        }
        const held = settings(call)
        // Dismissals are only added. With ['home'] held and ['wiki', 'home'] sent, the set gives
        // ['home', 'wiki'].
        return guidePrefs(
          changeSettings(call, {
            enabled: enabled ?? held.enabled,
            // Each device tells of the guides dismissed there.
            dismissed_guide_ids: [...new Set([...held.dismissed_guide_ids, ...dismissed])],
          }),
        )
      },
    },
    { method: 'GET', path: '/user/disk-usage', run: ({ store }) => diskUsage(store) },
    { method: 'POST', path: '/user/delete', runAsync: deleteAccount },
  ],
}

interface Settings extends Fields {
  focal_point: unknown
  enabled: boolean
  dismissed_guide_ids: string[]
}

const startingSettings: Settings = { focal_point: null, enabled: true, dismissed_guide_ids: [] }

/**
 * Undefined until the person has changed a setting for the first time.
 */
const storedSettings = ({ store }: Call) => store.all('accountSettings')[0]

/**
 * Stored fields lie over the starting ones, so a setting the record lacks still has a value, and
 * reading writes nothing.
 */
const settings = (call: Call): Settings => ({ ...startingSettings, ...storedSettings(call)?.fields })

/**
 * Later changes pass on just the fields that change, while the first one writes the starting
 * values along with them, so that a new record is complete.
 */
function changeSettings(call: Call, change: Partial<Settings>): Settings {
  const stored = storedSettings(call)
  const { fields } = stored
    ? call.store.change(stored, change)
    : call.store.create('accountSettings', { ...startingSettings, ...change })
  return fields as Settings
}

const guidePrefs = ({ enabled, dismissed_guide_ids }: Settings) => ({ enabled, dismissed_guide_ids })

/** People sign in here by name, so there is no other picture than their own. */
const profile = ({ image }: Pick<User, 'image'>) => ({ avatar: image, custom_picture: image !== null })

async function takePicture(call: Call) {
  // The upload is received before anything is stored: if it is refused, the former picture stays
  // as it was.
  const { file } = await receiveUpload(call, 'images')
  return storePicture(call, `/${file.key}`)
}

/**
 * Takes the address as served, '/' and the file's key, or null for no picture.
 */
async function storePicture(call: Call, image: string | null) {
  const { user, store, media } = call
  // Both writes belong together: a focal point chosen for the old picture would mean nothing on
  // the new one.
  store.database.transaction(() => {
    store.database.sql('UPDATE users SET image = ? WHERE id = ?').run(image, user.id)
    changeSettings(call, { focal_point: null })
  })
  // `user` still holds the address from before the update. The old file goes only once the
  // database no longer names it, and without its leading slash: '/images/a.png' becomes
  // 'images/a.png'.
  if (user.image) await media.remove(user.image.slice(1), user.id)
  return profile({ image })
}
