import { cn } from '@/frontend/lib/styling/cn'

const written =
  'outline-none break-words text-ink leading-normal overflow-y-auto ' +
  'data-empty:before:pointer-events-none data-empty:before:float-left data-empty:before:h-0 data-empty:before:text-ink-2 ' +
  'data-empty:before:whitespace-pre-line data-empty:before:content-[attr(data-placeholder)]'

/**
 * At every key, the browser goes through all that is laid out; of a long text, that is what can be seen. Where it
 * jumps to the end, it has to know the last line, and where somebody writes, also a line that was just begun.
 */
const longText =
  '[&>p:not(:last-child)]:[contain-intrinsic-height:auto_3lh] ' +
  '[&>p:not(:last-child,[data-written],[data-written]+p)]:[content-visibility:auto] '

const rich =
  longText +
  '[&_p]:mb-[1lh] [&>:last-child]:mb-0 ' +
  '[&_:is(h1,h2,h3,h4,h5,h6)]:mt-[1lh] [&_:is(h1,h2,h3,h4,h5,h6)]:mb-2 [&_:is(h1,h2,h3,h4,h5,h6)]:font-semibold [&>:first-child]:mt-0 ' +
  '[&_h1]:text-[1.6em] [&_h2]:text-[1.35em] [&_h3]:text-[1.15em] ' +
  '[&_ul]:list-disc [&_ol]:list-decimal [&_:is(ul,ol)]:mb-[1lh] [&_:is(ul,ol)]:pl-6 [&_:is(ul,ol)_:is(ul,ol)]:mb-0 [&_li>p:last-child]:mb-0 ' +
  '[&_hr]:my-[1lh] [&_hr]:border-hairline ' +
  '[&_blockquote]:mb-[1lh] [&_blockquote]:border-l [&_blockquote]:border-ink/25 [&_blockquote]:pl-4 [&_blockquote]:text-ink-2 ' +
  '[&_a]:underline [&_a]:underline-offset-3 [&_img]:max-w-full [&_img]:rounded-surface ' +
  '[&_pre]:mb-[1lh] [&_pre]:overflow-x-auto [&_pre]:rounded-control [&_pre]:bg-ink/6 [&_pre]:p-3 [&_code]:font-mono [&_code]:text-[0.9em] ' +
  '[&_:is(th,td)]:border [&_:is(th,td)]:border-hairline [&_:is(th,td)]:px-3 [&_:is(th,td)]:py-1.5 [&_table]:mb-[1lh]'

/** The look of a text that is being written. */
export const editorTextClass = (isRich: boolean) => cn(written, isRich ? rich : 'whitespace-pre-wrap')
