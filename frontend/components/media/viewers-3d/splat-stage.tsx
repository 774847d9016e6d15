/*
 * Shows a splat in a box on the page and hands its opened view to whoever leads the stage. The box
 * is mounted first, then an effect loads the engine and opens the view in it. Until that is done,
 * the loading node covers the box. Once the view is in state, further effects pass it the mode and
 * the keyboard setting and report it to the lead.
 */
import { RotateCcw } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { NavigationModeToggle } from './mode-toggles'
import type { SplatNavigationMode } from './splat-navigation'
import type { SplatView } from './splat-view'
import { ViewerToolbarButton, ViewerToolbarDock, ViewerToolbarGroup } from './viewer-parts'

/**
 * Milliseconds. This covers the import of the engine, the download and the setup together.
 */
const longestLoading = 120_000

/** What a stage on the splat leads itself. */
export interface SplatLead {
  /**
   * Wins over the mode the stage keeps itself. Left out, the stage leads its own, beginning with
   * orbit.
   */
  navigationMode?: SplatNavigationMode
  onNavigationModeChange?: (mode: SplatNavigationMode) => void
  hideNavigationChrome?: boolean
  /** Whether keys move the camera. */
  keyboardShortcutsEnabled?: boolean
  /** Nothing is told when the view ends. */
  onViewerReady?: (view: SplatView | null) => void
}

interface SplatStageProps extends SplatLead {
  url: string
  loading: ReactNode
  onError: (failure: unknown) => void
  /** The view is gone, and has to be opened anew. */
  onLost: () => void
}

/** A splat to look at from outside, or to fly through. */
export function SplatStage({
  loading,
  navigationMode,
  onNavigationModeChange,
  hideNavigationChrome = false,
  keyboardShortcutsEnabled = true,
  onViewerReady,
  ...source
}: SplatStageProps) {
  const copy = useStudioCopy()
  const box = useRef<HTMLDivElement>(null)
  const view = useSplatView(box, source)
  const [ownMode, setOwnMode] = useState<SplatNavigationMode>('orbit')
  const mode = navigationMode ?? ownMode
  useEffect(() => view?.navigation.setMode(mode), [view, mode])
  useEffect(
    () => view?.navigation.setKeyboardEnabled(keyboardShortcutsEnabled),
    [view, keyboardShortcutsEnabled],
  )
  // Calls the newest callback without being a dependency. Otherwise a lead that passes a new
  // function with each render would be told null and the view again each time.
  const tell = useEffectEvent((ready: SplatView | null) => onViewerReady?.(ready))
  useEffect(() => {
    if (!view) return undefined
    tell(view)
    return () => tell(null)
  }, [view])
  return (
    <div className="relative size-full">
      <div
        ref={box}
        role="application"
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- Keys lead it as the pointer does.
        tabIndex={0}
        aria-label={copy('3D view')}
        className="absolute inset-0 -outline-offset-2"
      />
      {!view && <div className="absolute inset-0">{loading}</div>}
      {view && !hideNavigationChrome && (
        <ViewerToolbarDock>
          <ViewerToolbarGroup>
            <NavigationModeToggle
              mode={mode}
              onModeChange={(chosen) => {
                // Kept even while the lead sets the mode, so that the last choice holds if it
                // stops doing so.
                setOwnMode(chosen)
                onNavigationModeChange?.(chosen)
              }}
            />
            <ViewerToolbarButton icon={<RotateCcw />} title={copy('Reset view')} onClick={view.reset} />
          </ViewerToolbarGroup>
        </ViewerToolbarDock>
      )}
    </div>
  )
}

/** The splat engine is large, and loads with the first splat. */
function useSplatView(
  box: RefObject<HTMLElement | null>,
  { url, onError, onLost }: Pick<SplatStageProps, 'url' | 'onError' | 'onLost'>,
): SplatView | undefined {
  const [view, setView] = useState<SplatView>()
  const fail = useEffectEvent(onError)
  const lose = useEffectEvent(onLost)
  useEffect(() => {
    const end = new AbortController()
    const { signal } = end
    const stop = (failure: unknown) => {
      // Ending the signal makes a running load reject too. That late failure, after a time-out or
      // an unmount, must not be told as a new one.
      if (signal.aborted) return
      end.abort()
      console.warn('A splat could not be shown:', failure)
      fail(failure)
    }
    const patience = setTimeout(() => stop(new Error('Splat loading timed out')), longestLoading)
    const open = async () => {
      const { openSplatView } = await import('./splat-view')
      // The box is gone if the stage was unmounted during the import.
      if (box.current) setView(await openSplatView(box.current, url, { signal, onLost: () => lose() }))
    }
    open()
      .catch(stop)
      .finally(() => clearTimeout(patience))
    // Runs on unmount and before another address is opened. Ending the signal also disposes of the
    // renderer, controls and canvas of an open view.
    return () => {
      clearTimeout(patience)
      end.abort()
    }
  }, [box, url])
  return view
}
