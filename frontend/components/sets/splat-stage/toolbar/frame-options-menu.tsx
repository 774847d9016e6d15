/*
 * Puts a button that takes a picture next to a menu of what can follow. The state of the picture
 * comes from the stage, while the follow-up actions come from the props, so the host decides which
 * of them exist. With nothing to offer, the menu and its trigger are left out.
 */
import { Camera, ChevronUp } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useSplatStage } from '../splat-stage'
import { StageToolButton } from './stage-tool-button'

/** Takes a picture of the stage, and offers what can be done with it. */
export function FrameOptionsMenu() {
  const copy = useStudioCopy()
  const { props, picture } = useSplatStage()
  // `isCapturing` disables the button and swaps its icon for a spinner, so a second picture can't
  // be started from here during the first.
  const { isCapturing, hasPicture, copiesToPlace, setCopiesToPlace, take } = picture
  const { snapshotActionLabel = text('Save frame'), onCopySnapshotToPlaceChange } = props
  // An action needs both a picture and a handler. With a picture and only `onAnimateSnapshot`
  // given, just Animate remains; before there is a picture, the list is empty.
  const followUps = [
    { label: text('Polish'), run: props.onPolishSnapshot },
    { label: text('Animate'), run: props.onAnimateSnapshot },
    { label: text('Save to scene'), run: props.onSaveSnapshotToScene },
  ].filter(({ run }) => hasPicture && run)
  // The checkbox depends only on whether `onCopySnapshotToPlaceChange` was passed, so the menu can
  // appear before the first picture. Its changes go through `setCopiesToPlace`, not straight to
  // that prop. The separator needs content on both sides.
  return (
    <>
      <StageToolButton
        title={copy(snapshotActionLabel)}
        iconOnly={false}
        disabled={isCapturing}
        onClick={() => void take()}
      >
        {isCapturing ? <Spinner /> : <Camera />}
        {copy('Frame')}
      </StageToolButton>
      {(followUps.length > 0 || onCopySnapshotToPlaceChange) && (
        <DropdownMenu modal={false}>
          <DropdownMenuTrigger render={<StageToolButton title={copy('Frame options')} tooltipDisabled />}>
            <ChevronUp />
          </DropdownMenuTrigger>
          <DropdownMenuContent side="top" sideOffset={10} align="end" className="dark">
            {onCopySnapshotToPlaceChange && (
              <DropdownMenuCheckboxItem checked={copiesToPlace} onCheckedChange={setCopiesToPlace}>
                {copy('Copy frames to place')}
              </DropdownMenuCheckboxItem>
            )}
            {onCopySnapshotToPlaceChange && followUps.length > 0 && <DropdownMenuSeparator />}
            {followUps.map(({ label, run }) => (
              <DropdownMenuItem key={label} onSelect={run}>
                {copy(label)}
              </DropdownMenuItem>
            ))}
          </DropdownMenuContent>
        </DropdownMenu>
      )}
    </>
  )
}
