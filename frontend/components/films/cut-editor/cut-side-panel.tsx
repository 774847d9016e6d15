/*
 * Draws the panel with the media, motion and inspector tabs beside the editor. Whether it is open
 * is kept in the editor store, which tab is chosen in the component itself. A request to inspect a
 * clip comes in from outside through `onInspectClip` and switches the tab.
 */
import { Film, PanelRightClose, SlidersHorizontal, Type } from 'lucide-react'
import { type ComponentType, useEffect, useState } from 'react'
import { CutMediaBrowser } from '@/frontend/components/films/cut-media/cut-media-browser'
import { CutInspector } from '@/frontend/components/films/cut-panels/cut-inspector'
import { MotionTitlesPanel } from '@/frontend/components/films/cut-panels/motion-titles-panel'
import { leaveClickedButton } from '@/frontend/components/films/cut-timeline/leave-clicked-button'
import { useTurnsWithRavo } from '@/frontend/components/studio-frame/studio-layout/use-turns-with-ravo'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { onInspectClip } from '@/frontend/lib/films/cut-editor/inspect-clip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

type SidePanelTab = 'media' | 'motion' | 'inspector'

/**
 * A new tab needs a name in `SidePanelTab` and an entry here; the `Record` type makes the compiler
 * ask for both. The order of the entries is the order of the tabs on screen.
 */
const cutSidePanelTabs: Record<SidePanelTab, { label: string; Icon: ComponentType; Body: ComponentType }> = {
  media: { label: text('Media'), Icon: Film, Body: CutMediaBrowser },
  motion: { label: text('Motion'), Icon: Type, Body: MotionTitlesPanel },
  inspector: { label: text('Inspector'), Icon: SlidersHorizontal, Body: CutInspector },
}

/**
 * `Object.entries` types its keys as plain strings; the cast gives them back their type, so that
 * `setTab` accepts them.
 */
const tabs = Object.entries(cutSidePanelTabs) as [SidePanelTab, (typeof cutSidePanelTabs)[SidePanelTab]][]

/** What lies beside picture and timeline. A closed panel opens again with the same tab. */
export function CutSidePanel() {
  const copy = useStudioCopy()
  const isOpen = useCutEditorStore((editor) => editor.isRightMenuOpen)
  const [tab, setTab] = useState<SidePanelTab>('media')
  useTurnsWithRavo(isOpen, () => readCutEditor().toggleRightMenu())
  // The effect returns what `onInspectClip` returns, which React calls as the cleanup on unmount.
  // It listens while the panel is closed too: the tab is then set for the next opening, but this
  // line doesn't open the panel.
  useEffect(() => onInspectClip(() => setTab('inspector')), [])
  // Drawing nothing keeps the component mounted, so the chosen tab and the listener above outlast
  // a closed panel.
  if (!isOpen) return null
  // Only the chosen body is mounted. Switching tabs unmounts the other one, and state held inside
  // it is lost.
  const { Body } = cutSidePanelTabs[tab]
  return (
    <aside
      data-onboarding-target={onboardingTargets.cutMediaPanel}
      onClick={leaveClickedButton}
      className="flex w-80 shrink-0 flex-col border-l border-hairline"
    >
      <div className="flex h-14 shrink-0 items-center gap-1 border-b border-hairline pr-1 pl-2">
        <SegmentedControl
          raised
          label={copy('Cut side panel')}
          value={tab}
          options={tabs.map(([value, { label, Icon }]) => ({ value, label: copy(label), icon: <Icon /> }))}
          onChange={setTab}
          // Long words of other languages fit beside each other.
          className="flex-1 gap-0 [&_button]:grow [&_button]:gap-0.75 [&_button]:px-1.5"
        />
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close side panel')}
          onClick={() => readCutEditor().toggleRightMenu()}
        >
          <PanelRightClose aria-hidden />
        </StudioButton>
      </div>
      <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain">
        <Body />
      </div>
    </aside>
  )
}
