import { toast } from '@/frontend/components/ui/toast'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { newCutTimeline } from '@/frontend/lib/films/cut-document/starter-timelines'
import { type CutSummary, useCreateCut, useDeleteCut } from '@/frontend/lib/films/cuts/use-cuts'
import type { FilmProject } from '@/frontend/lib/films/cuts/use-film-service'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'

/** Makes and deletes the Cuts of a movie. What fails is said wherever the person is by then. */
export function useCutChanges(
  project: FilmProject,
  cuts: readonly CutSummary[],
  hrefOf: (id: string) => string,
) {
  const copy = useStudioCopy()
  const router = useRouter()
  const creation = useCreateCut('movie')
  const { mutateAsync: deleteCut } = useDeleteCut('movie')
  const createBlankCut = useOneAtATime(() => {
    const cutData = {
      id: crypto.randomUUID(),
      // Stored as it is, so it is English in every language.
      name: `Cut ${cuts.length + 1}`,
      data: { timeline: newCutTimeline, media: [] },
    }
    // Opens the Cut only while this page is there: nobody is taken away from another one.
    const open = { onSuccess: ({ id }: { id: string }) => router.push(hrefOf(id)) }
    return creation.mutateAsync({ ...project, cutData }, open).catch((failure: unknown) => {
      console.error('Failed to create cut:', failure)
      toast.error(copy('Failed to create cut. Please try again.'))
    })
  })
  return {
    isCreating: creation.isPending,
    createBlankCut,
    /** False when it is still there. */
    remove: async ({ id: cutId }: CutSummary) => {
      try {
        await deleteCut({ ...project, cutId })
        return true
      } catch (failure) {
        console.error('Failed to delete cut:', failure)
        toast.error(copy('Failed to delete cut'))
        return false
      }
    },
  }
}
