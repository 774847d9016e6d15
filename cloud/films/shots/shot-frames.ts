import type { Store } from '@/cloud/records/store'

/**
 * The still pictures among the takes of a movie's shots, by scene and in the order of the film. Of each shot, the approved
 * one comes first: it stands for the scene.
 */
export function shotFramesOf(movie: { id: string }, { database, userId }: Store): Map<string, string[]> {
  const rows = database
    .sql(
      `SELECT scene.id AS scene, asset.url FROM records AS scene
         JOIN records AS storyboard ON storyboard.parent_id = scene.id AND storyboard.kind = 'storyboard'
         JOIN records AS shot ON shot.parent_id = storyboard.id AND shot.kind = 'shot'
         JOIN records AS take ON take.parent_id = shot.id AND take.kind = 'take'
         JOIN media_assets AS asset ON asset.id = take.data ->> 'media_asset_id' AND asset.type = 'image'
       WHERE scene.parent_id = ? AND scene.kind = 'scene' AND +scene.user_id = ?
       ORDER BY storyboard.position, shot.position, take.data ->> 'status' = 'approved' DESC, take.position`,
    )
    .all(movie.id, userId) as { scene: string; url: string }[]
  const frames = new Map<string, string[]>()
  for (const { scene, url } of rows) frames.set(scene, [...(frames.get(scene) ?? []), url])
  return frames
}
