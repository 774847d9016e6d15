/*
 * Frames the tools and settings panels with a heading and a body that scrolls by itself. Closing
 * means clearing the store's `panel`, so no callback is needed from the parent. The close button
 * is there only in small windows, where the section is laid over the area around it.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useOpenRavoChat } from './use-ravo-chat'

/** What stands beside the messages, or in a small window over them. */
export function SidePanel({
  title,
  closeLabel,
  children,
}: {
  title: string
  closeLabel: string
  children: ReactNode
}) {
  const { actions } = useOpenRavoChat()
  return (
    <section
      aria-label={title}
      className="flex shrink-0 flex-col bg-page max-md:absolute max-md:inset-0 max-md:z-2 md:w-84 md:border-r md:border-hairline"
    >
      <header className="flex items-center justify-between px-4 pt-4 pb-2">
        <h3 className="text-ui-15 font-semibold">{title}</h3>
        <ActionClusterButton title={closeLabel} onClick={() => actions.show(undefined)} className="md:hidden">
          <X aria-hidden />
        </ActionClusterButton>
      </header>
      <div className="min-h-0 grow overflow-y-auto overscroll-contain px-4 pb-4">{children}</div>
    </section>
  )
}
