/*
 * Listens on the window for requests to build a set and settles each through the functions it
 * carries, so a page needs no link to this host. One request is handled at a time, from the event
 * until its set is used, it is cancelled or the host unmounts.
 */
import { useEffect, useRef, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import { type BuildSetRequest, buildSetEventName } from '@/frontend/lib/sets/building/build-set-request'

const PlaceSetWorkspace = lazyScreen(
  () => import('@/frontend/components/sets/workspace/place-set-workspace'),
  'PlaceSetWorkspace',
  '',
)

/** Opens the workspace for sets when a page asks for one. */
export function SetBuilderHost() {
  // The listener is attached once and would see only the first render's state. A ref is current at
  // once, even for two events in a row.
  const open = useRef<BuildSetRequest>(undefined)
  /** The last request stays while its workspace moves out. Each one begins afresh. */
  const [shown, setShown] = useState<{ request: BuildSetRequest; turn: number }>()
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    const hear = (event: Event) => {
      const request = (event as CustomEvent<BuildSetRequest>).detail
      // Set for refused requests as well, so the sender can tell that a host heard it.
      request.accepted = true
      if (open.current) {
        request.reject(new Error(text('Finish or close the current set builder first.')))
        return
      }
      open.current = request
      // The turn is the workspace's key: a higher number makes React mount a new one, even for an
      // equal prompt.
      setShown((last) => ({ request, turn: (last?.turn ?? 0) + 1 }))
      setOpen(true)
    }
    window.addEventListener(buildSetEventName, hear)
    return () => {
      window.removeEventListener(buildSetEventName, hear)
      // Without this, the page that asked would wait forever.
      open.current?.reject(new Error(text('Set building stopped when Studio closed.')))
      open.current = undefined
    }
  }, [])

  if (!shown) return null
  const { request, turn } = shown
  const close = () => {
    open.current = undefined
    setOpen(false)
  }
  return (
    <PlaceSetWorkspace
      key={turn}
      scope={request.scope}
      isOpen={isOpen}
      initialPrompt={request.prompt}
      initialImageURL={request.imageUrl || undefined}
      onUseSet={async (splatUrl) => {
        request.resolve(splatUrl)
        close()
      }}
      onClose={() => {
        request.reject(new Error(text('Set building cancelled; the workflow was not marked complete.')))
        close()
      }}
    />
  )
}
