import { useState } from 'react'
import { OpenedDialog } from './opened-dialog'
import type { AIGenerateModalProps } from './dialog-props'

/**
 * The one dialog in which the Studio makes media and texts with AI. Every opening begins afresh, also where a page
 * keeps the dialog while it is closed.
 */
export function AIGenerateModal(props: AIGenerateModalProps) {
  const { isOpen } = props
  const [opening, setOpening] = useState({ isOpen, number: 0 })
  const [includeContext, setIncludeContext] = useState(true)
  if (opening.isOpen !== isOpen) setOpening({ isOpen, number: opening.number + (isOpen ? 1 : 0) })
  return (
    <OpenedDialog
      {...props}
      key={opening.number}
      includeContext={includeContext}
      onToggleIncludeContext={setIncludeContext}
    />
  )
}
