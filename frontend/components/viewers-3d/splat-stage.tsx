/*
 * Shows a splat with a toolbar that switches between orbiting and flying and resets the view. A
 * hook loads the engine, opens a view in the box and keeps it in state; until then the caller's
 * loading content covers the box. One abort signal ends the work when the component goes, the
 * address changes, or loading fails or takes too long.
 */
import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Orbit, RotateCcw, Send } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { SplatNavigationMode } from './splat-navigation'
import type { SplatView } from './splat-view'
import { ViewerToolbar, ViewerToolbarButton } from './viewer-parts'

/**
 * In milliseconds, so two minutes. The time covers the engine's download as well as the splat's.
 */
const longestLoading = 120_000

interface SplatStageProps {
  url: string
  loading: ReactNode
  onError: (failure: unknown) => void
  /** The view is gone, and has to be opened anew. */
  onLost: () => void
}

/** A splat to look at from outside, or to fly through. */
export function SplatStage({ loading, ...source }: SplatStageProps) {
  const copy = useStudioCopy()
  const box = useRef<HTMLDivElement>(null)
  const view = useSplatView(box, source)
  const [mode, setMode] = useState<SplatNavigationMode>('orbit')
  // The mode is kept in this component, so the effect has to pass it on to a new view as well as
  // at each press.
  useEffect(() => view?.navigation.setMode(mode), [view, mode])
  return (
    <div className="relative size-full">
      <div ref={box} className="absolute inset-0" />
      {!view && <div className="absolute inset-0">{loading}</div>}
      {view && (
        <ViewerToolbar>
          {modes.map(({ id, icon: Icon, label, hint }) => (
            <ViewerToolbarButton
              key={id}
              icon={<Icon />}
              label={copy(label)}
              title={copy(hint)}
              name={copy('{0} navigation', copy(label))}
              isPressed={mode === id}
              onClick={() => setMode(id)}
            />
          ))}
          <ViewerToolbarButton icon={<RotateCcw />} title={copy('Reset view')} onClick={view.reset} />
        </ViewerToolbar>
      )}
    </div>
  )
}

/**
 * Read only while rendering, when the module has run to its end, so it may stand below the
 * component.
 */
const modes = [
  {
    id: 'orbit',
    icon: Orbit,
    label: text('Orbit'),
    hint: text('Drag to orbit · Scroll to zoom · Right-drag to pan'),
  },
  {
    id: 'drone',
    icon: Send,
    label: text('Fly'),
    hint: text('Click to capture mouse · WASD to move · Q/E or Space/Shift for up/down · Esc releases mouse'),
  },
] as const

/** The splat engine is large, and loads with the first splat. */
function useSplatView(
  box: RefObject<HTMLElement | null>,
  { url, onError, onLost }: Omit<SplatStageProps, 'loading'>,
): SplatView | undefined {
  const [view, setView] = useState<SplatView>()
  // Both callbacks are looked up when called, so new functions from the parent don't restart the
  // loading.
  const fail = useEffectEvent(onError)
  const lose = useEffectEvent(onLost)
  useEffect(() => {
    const end = new AbortController()
    const { signal } = end
    // Only the first failure is reported. After a timeout, the abort makes the pending work reject
    // too, and that second call returns at the check. The abort also frees what was already set
    // up, through the listeners that openSplatScene and openSplatView put on the signal.
    const stop = (failure: unknown) => {
      if (signal.aborted) return
      end.abort()
      console.warn('A splat could not be shown:', failure)
      fail(failure)
    }
    const patience = setTimeout(() => stop(new Error('Splat loading timed out')), longestLoading)
    const open = async () => {
      const { openSplatView } = await import('./splat-view')
      // The box is gone if the component left during the import, and then nothing is opened.
      if (box.current) setView(await openSplatView(box.current, url, { signal, onLost: () => lose() }))
    }
    // The timer has to go once the view is open, or it would abort a working view after two
    // minutes.
    open()
      .catch(stop)
      .finally(() => clearTimeout(patience))
    return () => {
      clearTimeout(patience)
      end.abort()
    }
  }, [box, url])
  return view
}
