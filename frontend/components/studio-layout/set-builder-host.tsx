/*
 * Listens on the window for requests to build a set, shows the workspace for one and answers
 * through the functions the request carries. Using a set resolves it; closing the workspace or
 * unmounting this host rejects it. Only one request is served at a time: the ref says whether one
 * is pending, while the state says what is drawn.
 */
import { useEffect, useRef, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import { type BuildSetRequest, buildSetEventName } from '@/frontend/lib/sets/build-set-request'

const PlaceSetWorkspace = lazyScreen(
  () => import('@/frontend/components/set-workspace/place-set-workspace'),
  'PlaceSetWorkspace',
  '',
)

/** Opens the workspace for sets when a page asks for one. */
export function SetBuilderHost() {
  /** The last one stays while its workspace moves out. */
  const [request, setRequest] = useState<BuildSetRequest>()
  const [isOpen, setOpen] = useState(false)
  const [count, setCount] = useState(0)
  // A ref, because `hear` is registered once and would only ever see the state of the first
  // render.
  const open = useRef<BuildSetRequest>(undefined)
  useEffect(() => {
    const hear = (event: Event) => {
      const asked = (event as CustomEvent<BuildSetRequest>).detail
      // Listeners run during the dispatch, so the sender can read this right afterwards. It is set
      // before the check below, so a refused request counts as heard too.
      asked.accepted = true
      if (open.current) {
        asked.reject(new Error(text('Finish or close the current set builder first.')))
        return
      }
      open.current = asked
      setRequest(asked)
      setOpen(true)
      // Each request begins afresh.
      setCount((before) => before + 1)
    }
    window.addEventListener(buildSetEventName, hear)
    return () => {
      window.removeEventListener(buildSetEventName, hear)
      open.current?.reject(new Error(text('Set building stopped when Studio closed.')))
      open.current = undefined
    }
  }, [])

  if (!request) return null
  const close = () => {
    // Makes room for the next request at once, while `request` stays set for the workspace that is
    // closing.
    open.current = undefined
    setOpen(false)
  }
  return (
    <PlaceSetWorkspace
      key={count}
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
