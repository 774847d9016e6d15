import type { ReactNode } from 'react'

interface StageLayoutProps {
  /** The result being looked at. */
  stage: ReactNode
  /** What the next generation will be. */
  tray: ReactNode
  /** Takes the place of both while it is open. */
  workspace?: ReactNode
  workspaceOpen?: boolean
}

/** Side by side in a wide window, one below the other in a narrow one. */
export function StudioStageLayout({ stage, tray, workspace, workspaceOpen = false }: StageLayoutProps) {
  if (workspaceOpen && workspace) return <div className="flex min-h-0 flex-1 flex-col">{workspace}</div>
  return (
    <div className="flex w-full flex-col lg:min-h-0 lg:flex-1 lg:flex-row">
      <div
        data-ai-generate-modal-scroll="left"
        className="flex min-w-0 flex-col gap-4 p-4 lg:min-h-0 lg:flex-1 lg:overflow-y-auto lg:overscroll-contain lg:p-6"
      >
        {stage}
      </div>
      <div
        data-ai-generate-modal-scroll="right"
        className="shrink-0 border-hairline p-4 max-lg:border-t lg:w-100 lg:overflow-y-auto lg:overscroll-contain lg:border-l lg:p-6"
      >
        {tray}
      </div>
    </div>
  )
}
