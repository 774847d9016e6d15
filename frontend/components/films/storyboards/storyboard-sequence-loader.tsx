/*
 * Turns the sequence id of an address into an open workspace, or into a loading, missing or failed
 * state. The outer component looks the sequence up in the list of its scene; the inner one holds
 * what must outlast the states of the workspace: name, art direction and tracked generations.
 * Orders enter that tracking when the workspace starts them, and are then followed beside it by a
 * watcher, or first looked for when their answer was lost. The results flow back through the same
 * tracking into the workspace.
 */
import { CircleX } from 'lucide-react'
import { PanelEmptyState } from '@/frontend/components/ui/panel-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { isNotFound } from '@/frontend/lib/api/request-error'
import type { StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { type SceneRoute, sceneStoryboardTabPath } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStoryboards } from '@/frontend/lib/films/storyboards/use-storyboards'
import { useTrackedGenerations } from '@/frontend/lib/films/takes/use-tracked-generations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveBackTo } from '@/frontend/lib/navigation/back-links'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { GenerationWatcher } from './generation-watcher'
import { LostOrder } from './lost-order'
import { SequenceToolbar } from './sequence-toolbar'
import { SequenceWorkspace } from './sequence-workspace'
import { useArtDirection } from './use-art-direction'
import { useSequenceName } from './use-sequence-name'

interface LoaderProps {
  scene: Scene
  address: SceneAddress
  /** As it stands in the address of the page. */
  route: SceneRoute
}

/** Finds a sequence among those of its scene, also by the id that it had in old addresses. */
export function StoryboardSequenceLoader({ sequenceId, ...props }: LoaderProps & { sequenceId: string }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { universeId, projectId, sceneId } = props.address
  const { data: sequences, error, refetch } = useStoryboards(universeId, projectId, sceneId)
  // With its film, the whole list is gone, and the cached one leads to a sequence that takes no change.
  const isGone = isNotFound(error)
  // Either id leads to the same entry: with id "b" and old id "a", both addresses find it. What
  // follows uses sequence.id, never the id from the address.
  const sequence = sequences?.find(({ id, legacy_sequence_id }) =>
    [id, legacy_sequence_id].includes(sequenceId),
  )
  // The key mounts everything anew for another sequence, so no name, draft or open dialog carries
  // over. An error other than "not found" leaves a cached sequence open.
  if (sequence && !isGone) return <OpenSequence key={sequence.id} {...props} sequence={sequence} />
  if (!sequences && !error) {
    return <LabeledSpinner text={copy('Loading sequence...')} className="m-auto" />
  }
  const back = {
    label: copy('Back to sequences'),
    onClick: () => router.push(sceneStoryboardTabPath(props.route)),
  }
  // Either the list has come without this id, or the service knows no such list; trying again is
  // offered only for the other failures below.
  if (sequences || isGone) {
    return (
      <PanelEmptyState
        icon={CircleX}
        title={copy('Sequence not found')}
        description={copy('This sequence is no longer available.')}
        primaryAction={back}
      />
    )
  }
  return (
    <PanelEmptyState
      icon={CircleX}
      title={copy('Could not load sequence')}
      description={copy('Please try again.')}
      primaryAction={{ label: copy('Try again'), onClick: () => void refetch() }}
      secondaryAction={back}
    />
  )
}

function OpenSequence({ scene, address, route, sequence }: LoaderProps & { sequence: StoryboardSummary }) {
  const copy = useStudioCopy()
  const query = useSearchParams()
  const storyboard = {
    universeId: address.universeId,
    projectId: address.projectId,
    storyboardId: sequence.id,
  }
  // The function given to track gets the present entry and returns the next one, with undefined
  // for none. Updates from watchers begin with `now &&` so that a late result can't bring back an
  // entry that was dropped.
  const { generations, track } = useTrackedGenerations(sequence.id)
  // The bar is drawn anew with every state of the workspace, and would lose what is typed in it.
  const name = useSequenceName(address, sequence.id, sequence.name || copy('Storyboard sequence'))
  const artDirection = useArtDirection(
    address,
    sequence.id,
    sequence.art_direction ?? '',
    sequence.updated_at,
  )
  const backHref = resolveBackTo(query, sceneStoryboardTabPath(route))
  return (
    <>
      {Object.entries(generations).map(([shotId, generation]) => {
        // A failed generation that still has a resultUrl stays followed, while one that failed
        // without it is left alone. Success clears the resultUrl and so ends the following.
        const isFollowed = generation?.status === 'pending' || generation?.resultUrl
        // While the answer is awaited there is neither a watcher nor a search for the order.
        if (!isFollowed || generation.answer === 'awaited') return null
        // The operation id is part of the key, so a second order for the same Shot gets a new
        // watcher instead of inheriting the state of the first.
        const key = `${shotId} ${generation.operationId}`
        // Once a lost order is found, its answer is cleared and the next render puts a watcher
        // here. An unknown order loses its entry, and the Shot no longer counts as being made.
        return generation.answer === 'lost' ? (
          <LostOrder
            key={key}
            orderKey={generation.operationId}
            onFound={() => track(shotId, (now) => now && { ...now, answer: undefined })}
            onUnknown={() => track(shotId, () => undefined)}
          />
        ) : (
          <GenerationWatcher
            key={key}
            {...storyboard}
            shotId={shotId}
            generation={generation}
            onGenerationSettled={() =>
              track(shotId, (now) => now && { ...now, status: 'succeeded', resultUrl: undefined })
            }
            onGenerationFailed={(error, resultUrl) =>
              track(shotId, (now) => now && { ...now, status: 'failed', error, resultUrl })
            }
          />
        )
      })}
      <SequenceWorkspace
        scene={scene}
        route={route}
        storyboard={storyboard}
        backHref={backHref}
        generations={generations}
        onGenerationStarted={(shotId, operationId, mediaType, answer) =>
          track(shotId, () => ({ operationId, mediaType, status: 'pending', answer }))
        }
        onGenerationRefused={(shotId, before) => track(shotId, () => before)}
        onShotDeleted={(shotId) => track(shotId, () => undefined)}
        renderToolbar={(shotControls) => (
          <SequenceToolbar
            name={name}
            artDirection={artDirection}
            backHref={backHref}
            shotControls={shotControls}
          />
        )}
      />
    </>
  )
}
