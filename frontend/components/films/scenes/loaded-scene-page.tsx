/*
 * Gathers what a scene's page needs, namely its galleries, pictures, script and position in the
 * movie, and hands it to the tabs, the header and the dialogs. The header is given to `SceneTabs`
 * as a function, because the tab bar inside it comes from there. Two forms of the scene are in
 * use: the record as it was read goes to the hooks and the delete dialog, while `described`, with
 * a name and a description filled in, goes to what shows the scene or makes something of it.
 */
import { useIsFetching } from '@tanstack/react-query'
import { useState } from 'react'
import { EntityHeader } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { EntityTagChip } from '@/frontend/components/worlds/entity-chrome/entity-tag-chip'
import { EntityPictureDialogs } from '@/frontend/components/worlds/entity-media/entity-picture-dialogs'
import { useEntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { useEntityPictures } from '@/frontend/components/worlds/entity-media/use-entity-pictures'
import { DeleteSceneDialog } from '@/frontend/components/writing/scene-writer/delete-scene-dialog'
import { sceneKey } from '@/frontend/lib/films/scenes/scene-cache'
import { sceneScriptText } from '@/frontend/lib/films/scenes/scene-outline'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useSceneScript } from '@/frontend/lib/films/scenes/use-scene-script'
import { useScenes } from '@/frontend/lib/films/scenes/use-scenes'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { wayBackLabel } from '@/frontend/lib/navigation/way-back-label'
import type { Universe } from '@/frontend/lib/records/entity-records'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { placeInMovie } from './place-in-movie'
import { sceneFailures } from './scene-failures'
import { SceneTabs } from './scene-tabs'

/**
 * `route` holds the slugs of the address and `address` the ids. Requests here are made with the
 * ids.
 */
interface LoadedScenePageProps {
  /** The scene as it stands in the address. */
  route: SceneRoute
  address: SceneAddress
  scene: Scene
  /** Unknown while it loads, and where it couldn't be read: the scene stands without it. */
  universe: Universe | undefined
  /**
   * Also decides the words on the way back, through `wayBackLabel`.
   */
  backHref: string
  /**
   * Handed to the delete dialog. The page itself doesn't leave after a deletion, so the caller has
   * to see to that.
   */
  onDeleted: () => void
}

/** The header and the tabs of a scene's page, and all that opens over them. */
export function LoadedScenePage({
  route,
  address,
  scene,
  universe,
  backHref,
  onDeleted,
}: LoadedScenePageProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { universeId, projectId, sceneId } = address
  // Counts the requests under way whose key begins with the scene's. The header can show a refresh
  // while the page stays in place.
  const isRefreshing = useIsFetching({ queryKey: sceneKey(address) }) > 0
  const target = { entityType: 'scene', entityId: sceneId, universeId, projectId }
  // One instance serves the error banner, the header's pictures and the tabs. A second call would
  // give them separate states.
  const galleries = useEntityGalleries(target, scene, sceneFailures)
  const pictures = useEntityPictures({ entity: scene, galleries })
  const script = useSceneScript(universeId, projectId, sceneId)
  // `script.data` is undefined until the script has been read, so this text can change after the
  // first render.
  const scriptText = sceneScriptText(scene, script.data)
  // Until the scene is found in the list, its position is its `order` plus one. With `order` 4 it
  // is scene 5 at first, and becomes scene 4 if the list then shows only three scenes before it.
  const place = placeInMovie(scene, useScenes(universeId, projectId, true, 'movie').scenes)
  // The dialog is mounted only while this is true, so each opening starts it afresh.
  const [isDeleting, setDeleting] = useState(false)

  // The name without its number. With "Night" in position 3, the header alone turns it into "Scene
  // 3: Night".
  const name = sceneTitle(scene, copy)
  /** What is made of it learns from its script what it is to show. */
  const described = { ...scene, name, description: scene.description || scriptText }
  // The tabs and the picture dialogs get the name without the position, so the number doesn't get
  // into what is made there.
  return (
    <>
      {galleries.errorBanner}
      <SceneTabs
        route={route}
        address={address}
        scene={described}
        universeName={universe?.name}
        place={place}
        script={script}
        scriptText={scriptText}
        galleries={galleries}
        renderHeader={(tabBar) => (
          <EntityHeader
            {...pictures.header}
            entity={{ ...described, name: copy('Scene {0}: {1}', place.position, name) }}
            entityType="scene"
            universeId={universeId}
            params={{ projectId }}
            badge={
              universe?.name && (
                <EntityTagChip surface="card" tag={{ label: universe.name, entityType: 'universe' }} />
              )
            }
            backHref={backHref}
            backLabel={wayBackLabel(backHref)}
            tabBar={tabBar}
            onFocalPointChange={pictures.saveFocalPoint}
            isRefreshing={isRefreshing}
            onRefresh={router.refresh}
            onDelete={() => setDeleting(true)}
          />
        )}
      />
      <EntityPictureDialogs
        pictures={pictures}
        entity={described}
        entityType="scene"
        universeId={universeId}
        universeName={universe?.name}
      />
      {isDeleting && (
        <DeleteSceneDialog
          route={{ universeId, projectId, universeSlug: route.id, projectSlug: route.projectId }}
          scene={scene}
          onDeleted={onDeleted}
          onClose={() => setDeleting(false)}
        />
      )}
    </>
  )
}
