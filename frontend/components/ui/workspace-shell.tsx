import {
  createContext,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react'
import { cn } from '@/frontend/lib/styling/cn'

export interface WorkspaceBodySize {
  /** In whole pixels. */
  width: number
  height: number
  /** False until the body has been laid out, and outside any workspace. */
  measured: boolean
}

const unmeasured: WorkspaceBodySize = { width: 0, height: 0, measured: false }

const BodySizeContext = createContext(unmeasured)

/** The room that the workspace around has for its content. */
export function useWorkspaceBodySize() {
  return useContext(BodySizeContext)
}

/** Lays out a workspace that fills its page: a bar above, a scrolling body and a panel at the side. */
export function WorkspaceShell({
  header,
  children,
  rail,
  fullHeightRail = false,
  workspace,
  className,
  bodyClassName,
}: {
  header?: ReactNode
  children: ReactNode
  rail?: ReactNode
  /** The panel stands beside the bar, too. */
  fullHeightRail?: boolean
  workspace?: string
  className?: string
  bodyClassName?: string
}) {
  const body = useRef<HTMLDivElement>(null)
  const size = useRoundedSize(body)
  return (
    <div data-ws-root="" data-workspace={workspace} className={cn('flex min-h-0 min-w-0 grow', className)}>
      <div className="flex min-h-0 min-w-0 grow flex-col">
        {header}
        <div className="flex min-h-0 grow overflow-hidden">
          <div ref={body} className={cn('min-h-0 min-w-0 grow overflow-y-auto', bodyClassName)}>
            <BodySizeContext value={size}>{children}</BodySizeContext>
          </div>
          {!fullHeightRail && rail}
        </div>
      </div>
      {fullHeightRail && rail}
    </div>
  )
}

/** Changes by whole pixels only: while a window is resized, fractions would draw the content over and over. */
function useRoundedSize(element: RefObject<HTMLElement | null>) {
  const [size, setSize] = useState(unmeasured)

  useLayoutEffect(() => {
    const measured = element.current
    if (!measured) return undefined
    const measure = () => {
      const box = measured.getBoundingClientRect()
      const now = { width: Math.round(box.width), height: Math.round(box.height), measured: true }
      setSize((before) =>
        before.measured && before.width === now.width && before.height === now.height ? before : now,
      )
    }
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(measured)
    return () => observer.disconnect()
  }, [element])

  return size
}
