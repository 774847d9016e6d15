/*
 * Offers a button that seeds a composition from storyboards and explains a refusal right beneath
 * it. The first try asks for a strict seed; if it fails because a storyboard isn't approved, the
 * message offers a link to the production tab and a second try that allows a draft. Both buttons
 * share one mutation, so its pending flag disables them together. The control is drawn in place or
 * through a portal into another element.
 */
import { ListVideo } from 'lucide-react'
import { createPortal } from 'react-dom'
import { popupSurfaceClass } from '@/frontend/components/ui/popup-surface'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { CompositionError } from '@/frontend/lib/films/compositions/composition-request'
import { compositionSeedErrorMessage } from '@/frontend/lib/films/compositions/seed-errors'
import { useSeedComposition } from '@/frontend/lib/films/compositions/use-composition'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { Link, usePathname } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'

interface CompositionSeedControlProps {
  universeId: string
  projectId: string
  /** Another place to stand in; null while that isn't there yet. */
  target?: Element | null
}

/** Makes a composition of the movie's storyboards. */
export function CompositionSeedControl({ universeId, projectId, target }: CompositionSeedControlProps) {
  const copy = useStudioCopy()
  const path = usePathname()
  const { mutate, isPending, error } = useSeedComposition(universeId, projectId)
  // Null means the place to stand in is still to come, so nothing is drawn; undefined means no
  // other place is wanted. The check stays below the hooks, which React needs in the same order on
  // every render.
  if (target === null) return null

  // The header button passes false; only the draft button, shown after 'storyboard_not_approved',
  // passes true.
  const seed = (allowDraft: boolean) =>
    mutate(
      { allowDraft },
      {
        // A CompositionError is already shown in the alert below the button, so a toast would say
        // it twice. Other failures have no place there and go to the toast.
        onError: (failure) => {
          if (failure instanceof CompositionError) return
          toast.error(copy(humanizeError(failure, text('Failed to create the composition'))))
        },
      },
    )
  // The alert is positioned against this relative wrapper and hangs below the button without
  // pushing the layout. It lines up with the right edge when portalled and with the left edge in
  // place.
  const control = (
    <div data-testid="composition-panel" data-ws-root="" className="relative w-fit">
      <StudioButton data-testid="composition-seed" disabled={isPending} onClick={() => seed(false)}>
        <ListVideo aria-hidden />
        {isPending ? copy('Creating…') : copy('Create from Storyboards')}
      </StudioButton>
      {error instanceof CompositionError && (
        <div
          role="alert"
          data-testid="composition-seed-error"
          className={cn(
            'absolute top-full z-20 mt-2 flex w-80 max-w-[80vw] flex-col items-start gap-3 rounded-surface p-3 text-ui-13',
            target ? 'right-0' : 'left-0',
            popupSurfaceClass,
            'text-attention',
          )}
        >
          {copy(compositionSeedErrorMessage(error.code, error.message))}
          {error.code === 'storyboard_not_approved' && (
            <Link href={tabHref(path, 'production')} className={studioButtonVariants({ size: 'sm' })}>
              {copy('See what is missing')}
            </Link>
          )}
          {error.code === 'storyboard_not_approved' && (
            <StudioButton
              data-testid="composition-seed-draft"
              size="sm"
              disabled={isPending}
              onClick={() => seed(true)}
            >
              {copy('Create a draft composition anyway')}
            </StudioButton>
          )}
        </div>
      )}
    </div>
  )
  // A portal moves only the DOM nodes; context and events still follow the React tree.
  return target ? createPortal(control, target) : control
}
