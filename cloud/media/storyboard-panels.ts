import { normaliseMediaUrl } from '../records/media-address'
import type { Store } from '../records/store'

/** Beside its storyboard as a whole, a scene has lists of pictures and clips for each panel. */
export const panelFields = ['storyboard_image_urls', 'storyboard_video_urls'] as const

/** Whether a list holds an address, or a list of them, for each panel. */
export const arePanels = (value: unknown): boolean =>
  Array.isArray(value) && value.every((panel) => [panel].flat().every((url) => typeof url === 'string'))

/** Takes a file from the panels of all scenes. Says whether it stood in any. */
export function removeFromPanels(store: Store, url: string): boolean {
  const fileName = url.slice(url.lastIndexOf('/') + 1)
  const scenes = store.database
    .sql(`SELECT id FROM records WHERE user_id = ? AND kind = 'scene' AND instr(data, ?)`)
    .all(store.userId, fileName)
    .flatMap(({ id }) => store.find('scene', id as string) ?? [])
  const changed = scenes.filter((scene) => {
    const fields = panelFields.flatMap((field) => {
      const panels = (scene.fields[field] ?? []) as (string | string[])[]
      const left = panels.map((panel) => [panel].flat().filter((held) => normaliseMediaUrl(held) !== url))
      return left.flat().length < panels.flat().length ? [[field, left]] : []
    })
    if (fields.length > 0) store.change(scene, Object.fromEntries(fields))
    return fields.length > 0
  })
  return changed.length > 0
}
