import type { ComponentProps } from 'react'
import type { Components, ExtraProps } from 'react-markdown'
import { MARKDOWN_COMPACT_ELEMENTS } from '@/frontend/components/lore/markdown-elements'
import { Image } from '@/frontend/components/media/tiles/image'

type Parsed<Tag extends 'p' | 'em' | 'img'> = ComponentProps<Tag> & ExtraProps

/** What a message may hold. Lines stay as they were typed; what is done rather than said stands back a little. */
export const characterChatMarkdownComponents: Components = {
  ...MARKDOWN_COMPACT_ELEMENTS,
  p: ({ node: _node, ...attributes }: Parsed<'p'>) => (
    <p className="mb-2 whitespace-pre-line last:mb-0" {...attributes} />
  ),
  em: ({ node: _node, ...attributes }: Parsed<'em'>) => <em className="text-ink-2 italic" {...attributes} />,
  img: ({ node: _node, src, ...attributes }: Parsed<'img'>) =>
    typeof src === 'string' && src ? (
      <Image width={500} height={300} className="my-2 h-auto rounded-control" {...attributes} src={src} />
    ) : null,
}
