import { createContext, type ReactNode, useContext, useState } from 'react'
import { createPortal } from 'react-dom'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useFocusMode } from '@/frontend/components/studio-frame/studio-layout/focus-mode'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { LeaveFocusButton } from './leave-focus-button'

interface Frame {
  header: HTMLElement | null
  /** Whether nothing but the text is on the screen. */
  isFocused: boolean
  setFocused: (isFocused: boolean) => void
}

const FrameContext = createContext<Frame>({ header: null, isFocused: false, setFocused: () => {} })

export const useWriterFrame = () => useContext(FrameContext)

interface WriterFrameProps {
  workspace: string
  /** The scene or chapter that is written. */
  textId: string
  children: ReactNode
}

/** The page of a text, with others of the same work beside it. They stay while people go from one to the next. */
export function WriterFrame({ workspace, textId, children }: WriterFrameProps) {
  const [header, setHeader] = useState<HTMLElement | null>(null)
  const [isFocused, changeFocus] = useStateOf(textId, false)
  const setFocused = (isOn: boolean) => changeFocus(() => isOn)
  useFocusMode(isFocused)
  useShortcuts([{ combo: 'f', run: () => setFocused(!isFocused), description: 'Focus' }])
  useShortcuts(
    [{ combo: 'escape', allowInFields: true, run: () => setFocused(false), description: 'Leave focus' }],
    { enabled: isFocused },
  )
  return (
    <FrameContext value={{ header, isFocused, setFocused }}>
      <WorkspaceShell
        workspace={workspace}
        header={<div ref={setHeader} />}
        bodyClassName="relative flex overflow-hidden"
      >
        {header && children}
        {isFocused && <LeaveFocusButton onClick={() => setFocused(false)} />}
      </WorkspaceShell>
    </FrameContext>
  )
}

/** Tells of the text, and stands above all that lies beside it. */
export function FrameHeader({ children }: { children: ReactNode }) {
  const { header, isFocused } = useWriterFrame()
  return header && !isFocused && createPortal(children, header)
}

/** Where the text scrolls, above what leads to the next one. */
export function FrameBody({ navigation, children }: { navigation?: ReactNode; children: ReactNode }) {
  const { isFocused } = useWriterFrame()
  return (
    <div className="flex min-w-0 grow flex-col">
      <div className="min-h-0 grow overflow-y-auto [scrollbar-gutter:stable]">{children}</div>
      {!isFocused && navigation}
    </div>
  )
}
