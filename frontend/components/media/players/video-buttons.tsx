/*
 * Provides the round icon button of the video controls, the fullscreen button built on it, and the
 * colours that controls over a picture share.
 */
import { Maximize, Minimize } from 'lucide-react'
import type { ComponentProps } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** Rings and icons are white on any video, in either theme. */
export const onVideoClass = 'text-white [--ws-focus:white]'

/**
 * Takes no `label` from the caller, since label and icon both follow `isFullscreen`.
 */
export function FullscreenButton({
  isFullscreen,
  ...button
}: { isFullscreen: boolean } & Omit<ComponentProps<typeof VideoButton>, 'label'>) {
  const copy = useStudioCopy()
  return (
    <VideoButton label={copy(isFullscreen ? 'Exit fullscreen' : 'Enter fullscreen')} {...button}>
      {isFullscreen ? <Minimize /> : <Maximize />}
    </VideoButton>
  )
}

/**
 * The other attributes are spread last and so win over the defaults, while `className` is merged
 * with the button's own looks.
 */
export function VideoButton({
  label,
  className,
  ...attributes
}: ComponentProps<'button'> & { label: string }) {
  return (
    <button
      type="button"
      aria-label={label}
      className={cn(
        'grid size-11 shrink-0 place-items-center rounded-full transition-colors hover:bg-white/15 motion-reduce:transition-none sm:size-8 [&_svg]:size-4',
        className,
      )}
      {...attributes}
    />
  )
}
