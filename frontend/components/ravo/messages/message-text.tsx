import { type ComponentProps, createContext, memo, useContext } from 'react'
import type { Components } from 'react-markdown'
import { SafeLink } from '@/frontend/components/lore/markdown-elements'
import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { splitEntityReferences } from '@/frontend/lib/ravo/texts/entity-references'
import { EntityReferenceChip } from './entity-reference-chip'
import { useMentionDirectory } from './mention-directory'

interface MessageTextProps {
  text: string
  isReply: boolean
  spacious: boolean
}

/** What a message says, with the records that it names. */
export const MessageText = memo(function MessageText(props: MessageTextProps) {
  // Only such a text is drawn again when a record changes.
  if (props.text.includes('@entity:')) return <TextWithMentions {...props} />
  return <Words runs={[props.text]} {...props} />
})

function TextWithMentions(props: MessageTextProps) {
  return <Words runs={splitEntityReferences(props.text, useMentionDirectory())} {...props} />
}

function Words({ runs, isReply, spacious }: MessageTextProps & { runs: (string | MentionEntity)[] }) {
  if (isReply) return <Reply runs={runs} compact={!spacious} />
  return (
    <p className="whitespace-pre-wrap wrap-anywhere">
      {runs.map((run, at) =>
        // oxlint-disable-next-line react/no-array-index-key -- a record may be named several times
        typeof run === 'string' ? run : <EntityReferenceChip key={at} entity={run} />,
      )}
    </p>
  )
}

const mentionLink = '#mention-'
const Mentions = createContext<readonly (string | MentionEntity)[]>([])
const elements: Components = { a: MentionOrLink }

/** A record stands in the markdown as a link, so that it may be part of a list or of bold words. */
function Reply({ runs, compact }: { runs: (string | MentionEntity)[]; compact: boolean }) {
  const content = runs.map((run, at) => (typeof run === 'string' ? run : `[@](${mentionLink}${at})`)).join('')
  return (
    <Mentions value={runs}>
      <MarkdownRenderer content={content} compact={compact} showMetadata={false} elements={elements} />
    </Mentions>
  )
}

function MentionOrLink(link: ComponentProps<'a'>) {
  const runs = useContext(Mentions)
  const mentioned = link.href?.startsWith(mentionLink) && runs[Number(link.href.slice(mentionLink.length))]
  if (mentioned && typeof mentioned !== 'string') return <EntityReferenceChip entity={mentioned} />
  return <SafeLink {...link} />
}
