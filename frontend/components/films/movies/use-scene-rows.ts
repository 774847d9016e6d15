/*
 * Turns the scenes of a movie into rows ready to be listed and searched. The scripts are read
 * apart from the scenes and matched to them by scene id; what else that reading returns is passed
 * on untouched, so that the caller can show its state.
 */
import { useMemo } from 'react'
import { type MovieRoute, writerHref } from '@/frontend/components/writing/scene-writer/scene-routes'
import { sceneScriptStatus, sceneScriptText, sceneStats } from '@/frontend/lib/films/scenes/scene-outline'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useSceneScripts } from '@/frontend/lib/films/scenes/use-scene-scripts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'

/** The scenes of a movie, and how far the script of each has come. Until that was read, it isn't told. */
export function useSceneRows(route: MovieRoute, scenes: readonly Scene[]) {
  const copy = useStudioCopy()
  // A new array at each draw, so the rows below depend on the scenes and not on it.
  const ids = scenes.map(({ id }) => id)
  const { scripts, ...reading } = useSceneScripts(route.universeId, route.projectId, ids)
  const rows = useMemo(
    () =>
      scenes.map((scene, index) => {
        // Without a script, status and stats stay blank instead of claiming that nothing was
        // written. The text is still worked out from the scene, so a row can be searched by its
        // title meanwhile.
        const script = scripts.get(scene.id) ?? null
        const scriptText = sceneScriptText(scene, script)
        return {
          id: scene.id,
          number: index + 1,
          title: sceneTitle(scene, copy),
          href: writerHref(route, scene.id),
          status: script ? sceneScriptStatus(scriptText, script) : '',
          stats: script ? sceneStats(scene, scriptText, copy) : [],
          started: scriptText.trim() !== '',
          searchText: `${scene.title} ${scriptText}`.toLowerCase(),
        }
      }),
    [route, scenes, scripts, copy],
  )
  return { rows, reading }
}
