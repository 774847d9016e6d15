/*
 * Makes a Cut from a composition with two requests in a row: the first compiles the composition,
 * and the second turns the render from that answer into a Cut. The hook runs both as one mutation
 * and marks the project's list of cuts stale once it succeeds.
 */
import { useMutation } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import type { CompositionCompileResult, CompositionView } from './composition'
import { compositionPost } from './composition-request'

const notCreated = text('The timeline could not be created. Your existing cuts are unchanged.')
const blocked = text('Resolve the composition blockers before creating a timeline.')

/** Compiles a composition and makes a new Cut of it. Gives the Cut's id. */
export async function compileCompositionToCut(
  universeId: string,
  projectId: string,
  compositionId: string,
  name: string,
): Promise<string> {
  const movie = entityDetailApiPath('movie', universeId, projectId)
  const { render } = await compositionPost<CompositionCompileResult>(
    movie + apiPath`/compositions/${compositionId}/compile`,
    { mode: 'draft' },
    notCreated,
  )
  // A render without a hash counts as blocked too, whatever its status says. Throwing here keeps
  // the second request from being sent. The first blocker's own message goes before the general
  // one.
  if (render.status === 'blocked' || !render.render_hash) {
    throw new Error(render.report?.blockers?.[0]?.message ?? blocked)
  }
  const { cut_id: cutId } = await compositionPost<{ cut_id: string }>(
    movie + apiPath`/render-compositions/${render.id}/cut`,
    { name },
    notCreated,
  )
  return cutId
}

export function useCreateTimeline(universeId: string, projectId: string) {
  return useMutation({
    mutationFn: ({ id, name }: Pick<CompositionView['composition'], 'id' | 'name'>) =>
      compileCompositionToCut(universeId, projectId, id, `${name} — Cut`),
    // `void` drops the promise, so the mutation doesn't wait for the refetch.
    onSuccess: (_cutId, _composition, _shown, { client }) =>
      void client.invalidateQueries({ queryKey: ['cuts', universeId, projectId] }),
  })
}
