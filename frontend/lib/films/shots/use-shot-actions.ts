/*
 * Changes a shot's direction in two steps: the service first previews the actions, then applies
 * exactly what it has previewed. Both steps run within one turn of the shot's write queue, and the
 * stored shot is merged into the cache before that turn ends. The next change can therefore find
 * the new version there. When either step fails, the storyboard is refreshed and the failure
 * passed on.
 */
import type { QueryClient } from '@tanstack/react-query'
import { mergeShotIntoStoryboards, refreshStoryboard } from './cached-shots'
import {
  type ShotAddress,
  type ShotInStoryboard,
  shotPath,
  type StoryboardAddress,
} from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import { directShotFetch } from './direct-shot-request'
import type { Shot, Storyboard } from './shot'
import { buildShotAction, newClientId, type ShotActionPreview, type WantedAction } from './shot-action'
import { runShotMutationSerially } from './shot-write-queue'
import { useQueuedShotChange, useShotChange } from './use-shot-change'

type ShotInput = StoryboardAddress & { shot: Shot }

/**
 * Changes what a director wants of a shot, when that still fits the shot as it is stored. Several changes are made
 * together or not at all.
 */
export function useApplyShotAction() {
  // Queues by itself instead of using `useQueuedShotChange`, as its input carries the whole shot
  // and no `shotId`.
  return useShotChange(
    'update cinematic intent',
    (input: ShotInput & (WantedAction | { actions: readonly WantedAction[] }), client) => {
      const address = { ...input, shotId: input.shot.id }
      const actions = 'actions' in input ? input.actions : [input]
      return runShotMutationSerially(client, input.shot.id, () =>
        orRefresh(client, address, async () => {
          // Looks the shot up only when its turn has come. Before that, a write ahead of it could
          // still raise the version, and the preview would build on an outdated one.
          const preview = await previewActions(address, newestShot(client, input), actions)
          return { preview, shot: await applyPreview(client, address, preview) }
        }),
      )
    },
  )
}

/** Applies what was previewed before, such as a technique. */
export function useApplyShotActionPreview() {
  return useQueuedShotChange(
    'apply cinematic intent',
    ({ preview, ...address }: ShotInStoryboard & { preview: ShotActionPreview }, client) =>
      orRefresh(client, address, () => applyPreview(client, address, preview)),
  )
}

/** After a refusal, the person sees what is stored and can decide anew. */
async function orRefresh<Result>(
  client: QueryClient,
  address: StoryboardAddress,
  change: () => Promise<Result>,
): Promise<Result> {
  // The `await` matters: without it, a rejected promise would leave this block before `catch`
  // could see it.
  try {
    return await change()
  } catch (failure) {
    refreshStoryboard(client, address)
    throw failure
  }
}

/** An edit right after another one builds on what that has stored. */
export function newestShot(
  client: QueryClient,
  { universeId, projectId, storyboardId, shot }: ShotInput,
): Shot {
  const queryKey = directShotKeys.storyboard(universeId, projectId, storyboardId)
  const cached = client.getQueryData<Storyboard>(queryKey)?.shots.find(({ id }) => id === shot.id)
  // With 5 given and 6 cached, the cached shot wins, as it does on a tie. With 4 cached, or
  // nothing, the given one is used.
  return cached && cached.semantic_version >= shot.semantic_version ? cached : shot
}

async function previewActions(
  address: ShotAddress,
  shot: Shot,
  actions: readonly WantedAction[],
): Promise<ShotActionPreview> {
  const preview = await directShotFetch<ShotActionPreview>(`${shotPath(address)}/actions/preview`, {
    method: 'POST',
    body: {
      action_set_id: newClientId('action-set'),
      actions: actions.map((action) => buildShotAction({ ...action, shot })),
    },
  })
  // Throwing here keeps the actions from being applied. Only the first conflict is told, with a
  // general sentence if its message is empty.
  const [conflict] = preview.conflicts ?? []
  if (conflict) throw new Error(conflict.message || 'This edit conflicts with the current Shot intent.')
  return preview
}

async function applyPreview(
  client: QueryClient,
  address: ShotInStoryboard,
  { action_set_id, preview_hash, normalized_actions }: ShotActionPreview,
): Promise<Shot> {
  // Sends the actions as the service has normalized them, together with the hash of that preview,
  // not those the caller wanted.
  const { shot } = await directShotFetch<{ shot: Shot }>(`${shotPath(address)}/actions/apply`, {
    method: 'POST',
    body: { action_set_id, preview_hash, actions: normalized_actions },
  })
  mergeShotIntoStoryboards(client, address, shot)
  return shot
}
