/*
 * Shows the lore in a text editor, or a proposal in its place while the draft has a text on offer.
 * The menu can ask for a new draft or put a question to the chat. Asking for a draft mounts the
 * generator without a trigger of its own, and what it makes goes to `draft.propose` rather than
 * straight into the lore. The editor stays mounted but hidden during an offer, and takes the focus
 * again when the offer ends.
 */
import { MessageCircle, Sparkles } from 'lucide-react'
import { type RefObject, useEffect, useRef } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import type { PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { TextEditor } from '@/frontend/components/writing/text-editor/text-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { buildPassageQuotePrompt, dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import { cn } from '@/frontend/lib/styling/cn'
import { LoreEditorToolbar } from './lore-editor-toolbar'
import { LoreProposal } from './lore-proposal'
import type { LoreDraft } from './use-lore-draft'

interface EntityLoreEditorProps {
  lorePlaceholder: string
  entityName: string
  entityType: string
  entityId?: string
  universeId?: string
  description: string
  descriptionInputRef: RefObject<HTMLDivElement | null>
  onDescriptionChange: (description: string) => void
  /** What the service holds of it. */
  storedLore?: string
  draft: LoreDraft
}

/** The lore on its page. While somebody decides on another text, that stands in its place. */
export function EntityLoreEditor({ draft, descriptionInputRef, ...lore }: EntityLoreEditorProps) {
  const { entityType, entityId, universeId, description } = lore
  const copy = useStudioCopy()
  // Stands in for a blank name in the prompts and the generator: a universe without a name becomes
  // "this universe".
  const label = lore.entityName.trim() || `this ${entityType}`
  const { offered } = draft
  const isOffered = offered !== undefined

  // Whoever has decided goes on writing.
  const wasOffered = useRef(false)
  // The ref holds the answer of the previous run, so the focus moves only when an offer ends, not
  // when the page first opens. It has to happen in an effect: until the `hidden` class is gone
  // from the page, the editor can't take the focus. `preventScroll` keeps the page where the
  // reader left it.
  useEffect(() => {
    if (wasOffered.current && !isOffered) descriptionInputRef.current?.focus({ preventScroll: true })
    wasOffered.current = isOffered
  }, [isOffered, descriptionInputRef])

  const menuItems: PointerMenuEntry[] = [
    { type: 'separator', accent: true },
    ...(hasStudioFor('description')
      ? [
          {
            icon: Sparkles,
            label: copy('Write with Ravo'),
            special: 'ai' as const,
            disabled: isOffered,
            action: draft.ask,
          },
        ]
      : []),
    {
      icon: MessageCircle,
      label: copy('Ask Ravo'),
      special: 'ai',
      // Wrapped so that the selection is read at the click and not when the menu is built.
      action: () => askRavoAboutLore(entityType, label),
    },
  ]
  // Shared by the editor and the proposal, so both have the same toolbar, menu and type. The
  // negative margin and the equal padding cancel out for the text and leave room at its left.
  const editor = {
    richMarkdown: true,
    toolbar: LoreEditorToolbar,
    customMenuItems: menuItems,
    'aria-label': copy('Lore'),
    // Years that begin a line stand as far left as it takes.
    className: 'text-[16px]/[1.7] -ml-5 pl-5',
  }
  // The generator is there only while the draft is asking, and `autoOpen` spares a second click.
  // Its scope falls back to "new" without an id, as in `lore-write-universe-new`, so unmade
  // records of one type share a scope.
  return (
    <div className="flex min-h-88 grow flex-col">
      {/* It stays where it is, and with it the steps that can be taken back. */}
      <div className={cn('contents', isOffered && 'hidden')}>
        <TextEditor
          {...editor}
          ref={descriptionInputRef}
          id="description"
          value={description}
          stored={lore.storedLore}
          onChange={lore.onDescriptionChange}
          placeholder={lore.lorePlaceholder}
          minHeight={256}
        />
      </div>
      {offered && <LoreProposal lore={description} draft={draft} offered={offered} editor={editor} />}
      {draft.isAsking && (
        <AiGenerateButton
          type="description"
          entityType={entityType}
          entityId={entityId}
          entityName={label}
          universeId={universeId}
          context={description}
          modalScope={`lore-write-${entityType}-${entityId ?? 'new'}`}
          hideTrigger
          autoOpen
          skipPersistedRestore
          onGenerated={draft.propose}
          onModalClosed={draft.stopAsking}
        />
      )}
    </div>
  )
}

/**
 * Quotes the selected passage if there is one, and otherwise asks for help with the lore as a
 * whole. The selection is that of the entire page, so text marked outside the lore is quoted too;
 * one of nothing but spaces counts as none.
 */
function askRavoAboutLore(entityType: string, label: string) {
  const selected = getSelection()?.toString().trim()
  dispatchAskRavo(
    selected
      ? buildPassageQuotePrompt(`${entityType} lore for “${label}”`, selected)
      : `Help me with the lore for ${entityType} “${label}”.`,
  )
}
