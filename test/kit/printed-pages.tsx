/*
 * Builds two sample pages, one mixing layer types and one with a bubble for each shape, and shows
 * them in a strip and then in two renderings side by side. Both pages pass through normalizePage
 * once, when the module loads, so the screen component and the canvas painter receive the very
 * same object. Because these objects keep their identity between renders, the painting effect does
 * not run again merely because the parent rendered.
 */
import { useEffect, useRef } from 'react'
import { ChapterPageCanvas } from '@/frontend/components/books/pages/chapter-page-canvas'
import { PageStrip } from '@/frontend/components/books/pages/page-strip'
import { renderChapterPageToCanvas } from '@/frontend/lib/books/book-export/render-page'
import { BUBBLE_SHAPES } from '@/frontend/lib/books/bubbles/bubble-shapes'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { Section } from './section'

/**
 * Used by several layers of the sample page, as panel image, cut-out figure and shape fill, so a
 * change here shows in all of them.
 */
const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href

/**
 * The blank line splits the text into two paragraphs, which gives the prose layer a paragraph
 * break as well as wrapped lines.
 */
const lorem =
  'The lamp had burned for forty-one years before anybody asked who was filling it. Mira counted the steps, as she did every evening, and as on every evening there was one too many.\n\nShe went down again.'

/** A page with every type of layer. */
export const everyLayer = normalizePage({
  id: 'every-layer',
  widthPx: 1988,
  heightPx: 3056,
  background: { type: 'color', color: '#fffdf5' },
  layers: [
    {
      id: 'panel',
      type: 'placeholder',
      x: 120,
      y: 120,
      width: 1060,
      height: 900,
      settings: { imageUrl: picture, stroke: '#111827', strokeWidth: 10, altText: 'A lamp' },
    },
    {
      id: 'slanted',
      type: 'placeholder',
      x: 1220,
      y: 120,
      width: 648,
      height: 900,
      settings: {
        imageUrl: picture,
        imageZoom: 1.6,
        imagePositionX: 30,
        stroke: '#111827',
        strokeWidth: 10,
        cornerPoints: {
          topLeft: { x: 0.18, y: 0 },
          topRight: { x: 1, y: 0 },
          bottomRight: { x: 1, y: 1 },
          bottomLeft: { x: 0, y: 1 },
        },
      },
    },
    {
      id: 'drawn',
      type: 'placeholder',
      x: 120,
      y: 1080,
      width: 820,
      height: 700,
      settings: {
        fill: '#f3ead6',
        stroke: '#322b25',
        strokeWidth: 9,
        strokeStyle: 'hand-drawn',
        label: 'Panel 3',
      },
    },
    {
      id: 'plain',
      type: 'placeholder',
      x: 1000,
      y: 1080,
      width: 420,
      height: 700,
      settings: { label: 'Panel 4' },
    },
    {
      id: 'art',
      type: 'placeholder',
      x: 1480,
      y: 1080,
      width: 388,
      height: 700,
      settings: { bookArtPlaceholder: true, fill: '#f3ead6', stroke: '#8b5941', strokeWidth: 4 },
    },
    {
      id: 'speech',
      type: 'bubble',
      parentId: 'panel',
      x: 560,
      y: 180,
      width: 560,
      height: 330,
      rotation: -6,
      settings: { tailStyle: 'curved', tailTipX: 0.2, tailTipY: 1.25, shadow: true, opacity: 0.8 },
    },
    {
      id: 'said',
      type: 'text',
      parentId: 'speech',
      x: 610,
      y: 225,
      width: 460,
      height: 190,
      settings: {
        text: 'Who is filling the lamp, if nobody has been up here?',
        fontFamily: "'Comic Neue', 'Chalkboard SE', cursive",
        fontSize: 64,
        fontWeight: '700',
        align: 'center',
        lineHeight: 1.15,
        autoFit: true,
      },
    },
    {
      id: 'figure',
      type: 'image',
      x: 980,
      y: 700,
      width: 520,
      height: 520,
      settings: { imageUrl: picture, breakoutPanelId: 'panel', fit: 'stretch' },
    },
    {
      id: 'sound',
      type: 'text',
      x: 150,
      y: 1560,
      width: 780,
      height: 200,
      rotation: -8,
      settings: {
        text: 'KRRRAK!',
        fontFamily: 'Bangers, Oswald, Impact, fantasy',
        fontSize: 190,
        color: '#f5b700',
        align: 'center',
        lineHeight: 1,
        strokeWidth: 22,
        strokeColor: '#322b25',
      },
    },
    {
      id: 'box',
      type: 'shape',
      x: 120,
      y: 1860,
      width: 360,
      height: 220,
      settings: { fill: '#dbe7f5', cornerRadius: 0.12, strokeWidth: 8 },
    },
    {
      id: 'circle',
      type: 'shape',
      x: 520,
      y: 1860,
      width: 360,
      height: 220,
      settings: { shape: 'circle', fill: '#f5dbe4', strokeWidth: 8 },
    },
    {
      id: 'trapezoid',
      type: 'shape',
      x: 920,
      y: 1860,
      width: 360,
      height: 220,
      settings: { shape: 'trapezoid', fill: '#e2f5db', strokeWidth: 8 },
    },
    {
      id: 'silhouette',
      type: 'shape',
      x: 1320,
      y: 1860,
      width: 360,
      height: 220,
      settings: { shape: 'speechBubble', imageUrl: picture, strokeWidth: 8 },
    },
    {
      id: 'prose',
      type: 'text',
      x: 120,
      y: 2160,
      width: 1748,
      height: 700,
      settings: {
        text: lorem,
        fontFamily: 'Georgia',
        fontSize: 56,
        lineHeight: 1.5,
        color: '#322b25',
        backgroundColor: '#f3ead6',
      },
    },
  ],
})

/**
 * Matched by index to the first five bubble shapes; later shapes get an undefined outlineStyle.
 */
const styles = ['solid', 'dashed', 'dotted', 'double', 'rough']

/**
 * Places the shapes in a grid of four columns with a step of 590. Index 5 falls in column 1, row
 * 1, so its bubble is at x 650, y 650 and its label at y 780. Labels use page coordinates like
 * their parents, not offsets from them. The last column ends at 2350 of 2400, and four rows fit; a
 * seventeenth shape would start at y 2420, below the page. Each shape yields a bubble and a text,
 * hence the final flat. The index as seed keeps the variation settings the same on every load.
 */
const bubbles = normalizePage({
  id: 'bubbles',
  widthPx: 2400,
  heightPx: 2400,
  layers: BUBBLE_SHAPES.map(({ id, label }, index) => [
    {
      id,
      type: 'bubble',
      x: 60 + (index % 4) * 590,
      y: 60 + Math.floor(index / 4) * 590,
      width: 520,
      height: 420,
      settings: {
        shape: id,
        outlineStyle: index < 5 ? styles[index] : undefined,
        strokeWidth: 10,
        variation: 0.4,
        variationSeed: index,
        shadow: index % 3 === 0,
      },
    },
    {
      id: `${id}-text`,
      type: 'text',
      parentId: id,
      x: 60 + (index % 4) * 590,
      y: 190 + Math.floor(index / 4) * 590,
      width: 520,
      height: 80,
      settings: { text: label, align: 'center', fontFamily: "'Comic Neue', cursive", fontSize: 54 },
    },
  ]).flat(),
})

/**
 * Eleven pages in total: the two samples and nine copies with ids page-0 to page-8. The copies
 * need their own ids to be told apart, while the shallow spread leaves them sharing one layers
 * array, so changing a layer in place would change them all.
 */
const pages = [
  everyLayer,
  bubbles,
  ...Array.from({ length: 9 }, (_, order) => ({ ...everyLayer, id: `page-${order}`, order })),
]

/**
 * Puts the component meant for the screen next to the painted canvas for the same page, both at
 * the same width, so differences between the two renderers can be seen directly.
 */
export function PrintedPages() {
  return (
    <>
      <Section title="Strip">
        <PageStrip pages={pages} />
      </Section>
      {[everyLayer, bubbles].map((page) => (
        <Section key={page.id} title="On the screen, and in the PDF">
          <ChapterPageCanvas page={page} className="w-[31rem]" />
          <PaintedPage page={page} />
        </Section>
      ))}
    </>
  )
}

/**
 * Paints a page through renderChapterPageToCanvas onto a canvas element that React creates, in
 * contrast to ChapterPageCanvas, which is given the page as a prop.
 */
function PaintedPage({ page }: { page: ChapterPage }) {
  const canvas = useRef<HTMLCanvasElement>(null)
  // Painting has to wait for an effect, since the ref is still null during the first render. It
  // depends on page alone, so passing a newly built object with equal content would paint again.
  useEffect(() => {
    // The render call is asynchronous and an effect cannot return its promise, so void discards it
    // and the canvas fills in after mounting.
    if (canvas.current) void renderChapterPageToCanvas(page, { canvas: canvas.current })
  }, [page])
  // The class sets just the displayed width; the canvas's pixel resolution is a separate matter
  // and is not set here.
  return <canvas ref={canvas} className="w-[31rem]" />
}
