import type { PanelSettings } from '@/frontend/lib/records/page'
import { ApplyToPanelsButton } from '../controls/apply-to-panels-button'
import { usePanelAppearance } from '../use-panel-appearance'

interface ApplyToPanelsProps {
  panelId: string
  label: string
  setting: keyof PanelSettings
}

/** Stands beside a setting of the selected panel, for those that want it everywhere. */
export function ApplyToPanels({ panelId, label, setting }: ApplyToPanelsProps) {
  const { panelPropagationTargets, onApplyPanelAppearance } = usePanelAppearance(panelId)
  return (
    <ApplyToPanelsButton
      label={label}
      count={panelPropagationTargets}
      onPress={() => onApplyPanelAppearance(setting)}
    />
  )
}
