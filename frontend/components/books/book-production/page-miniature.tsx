/*
 * Draws a small SVG of a page from its layers, in the page's own pixel coordinates. Each layer
 * goes through a switch on its type: text becomes a heading or a sample line with bars, shapes
 * become filled rectangles, and placeholders become tinted boxes or panels with simple marks.
 * Colours that a layer or page lacks come from the design. Lines use non-scaling strokes, so their
 * width holds at whatever size the drawing is shown.
 */
import { useId } from 'react'
import { isHandDrawnStroke } from '@/frontend/lib/books/pages/hand-drawn'
import { layerMarks, type Mark, pathOf } from '@/frontend/lib/books/pages/layer-marks'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import { fontStack } from '@/frontend/lib/books/pages/wrap-text'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage, LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'

interface PageMiniatureProps {
  page: ChapterPage
  design: BookDesign
  /** What stands for the text of a story. */
  storyLine?: string
  /** Gives it a height or a width; the other one follows. */
  className?: string
}

/**
 * How a page is laid out, as a sign rather than as a print: its lines are as thin on the smallest one as on the largest,
 * where those of the printed page would vanish.
 */
export function PageMiniature({ page, design, storyLine = '', className }: PageMiniatureProps) {
  // The viewBox spans the page's pixels, so layers need no conversion. They are painted in array
  // order, later ones on top, and the hairline frame comes last. A page with a panel that isn't a
  // book art placeholder also gets a short bar centred near its foot: at a width of 1000 it runs
  // from 450 to 550.
  const { widthPx, heightPx, background, layers } = page
  return (
    <svg aria-hidden viewBox={`0 0 ${widthPx} ${heightPx}`} className={cn('block', className)}>
      <rect width={widthPx} height={heightPx} fill={background.color ?? design.paperColor} />
      {layers.map((layer) => (
        <LayerSign key={layer.id} layer={layer} page={page} design={design} storyLine={storyLine} />
      ))}
      {layers.some((layer) => isPanelLayer(layer) && !layer.settings.bookArtPlaceholder) && (
        <rect
          x={0.45 * widthPx}
          y={0.975 * heightPx}
          width={0.1 * widthPx}
          height={0.004 * heightPx}
          fill={design.inkColor}
          opacity={0.5}
        />
      )}
      <rect
        width={widthPx}
        height={heightPx}
        className="fill-none stroke-hairline"
        vectorEffect="non-scaling-stroke"
      />
    </svg>
  )
}

/**
 * Required makes storyLine a must here, as PageMiniature has already filled in its default.
 */
interface LayerSignProps extends Required<Omit<PageMiniatureProps, 'className'>> {
  layer: PageLayer
}

function LayerSign({ layer, page, design, storyLine }: LayerSignProps) {
  const { x, y, width, height } = layer
  switch (layer.type) {
    // On a prose page the layer's own text is not shown; the sample line and bars take its box and
    // colour. Their em is a 22nd of the page's width, so 50 on a page 1100 wide.
    case 'text':
      return page.templateId === 'prose' ? (
        <StoryLines text={layer} line={storyLine} em={page.widthPx / 22} />
      ) : (
        <Heading text={layer} />
      )
    // The stroke has the colour of the fill and doesn't scale, so a shape thinner than a screen
    // pixel still leaves a trace.
    case 'shape':
      return (
        <rect
          {...{ x, y, width, height }}
          fill={layer.settings.fill ?? design.accentColor}
          stroke={layer.settings.fill ?? design.accentColor}
          strokeWidth={0.5}
          vectorEffect="non-scaling-stroke"
        />
      )
    case 'placeholder':
      return layer.settings.bookArtPlaceholder ? (
        <rect
          {...{ x, y, width, height }}
          fill={design.accentColor}
          fillOpacity={0.08}
          stroke={design.accentColor}
          vectorEffect="non-scaling-stroke"
        />
      ) : (
        <PanelSign panel={layer} design={design} />
      )
    // Layers of other types leave no sign.
    default:
      return null
  }
}

/**
 * SVG places text by its baseline, so the font size is added to y to bring the letters below the
 * top of the box. Centred text is anchored at the middle: x 100 and width 400 give 300. Any other
 * alignment starts at the left edge, and nothing is wrapped.
 */
function Heading({ text }: { text: LayerOf<'text'> }) {
  const { fontSize = 42, fontWeight, color, align } = text.settings
  const isCentered = align === 'center'
  return (
    <text
      x={isCentered ? text.x + text.width / 2 : text.x}
      y={text.y + fontSize}
      textAnchor={isCentered ? 'middle' : 'start'}
      style={{ fontFamily: fontStack(text.settings), fontSize, fontWeight }}
      fill={color}
    >
      {text.settings.text}
    </text>
  )
}

/** The first words of a story, and bars for those that follow. */
function StoryLines({ text, line, em }: { text: LayerOf<'text'>; line: string; em: number }) {
  // With y 100 and em 50 the line sits at 150 and the bars at 180, 207.5, 235 and 262.5, each 10
  // high. The bar lengths double as React keys, so they must stay distinct. The height of the
  // layer isn't looked at.
  const { x, y, width, settings } = text
  return (
    <g fill={settings.color}>
      <text x={x} y={y + em} style={{ fontFamily: fontStack(settings), fontSize: em }}>
        {line}
      </text>
      {[1, 0.88, 0.96, 0.7].map((length, index) => (
        <rect
          key={length}
          x={x}
          y={y + em * (1.6 + 0.55 * index)}
          width={width * length}
          height={em * 0.2}
          opacity={0.45}
        />
      ))}
    </g>
  )
}

/** A panel with two marks that stand for its art. */
function PanelSign({ panel, design }: { panel: LayerOf<'placeholder'>; design: BookDesign }) {
  // Ids are shared by the whole document, where many miniatures may stand together, so each panel
  // needs its own for its clip path.
  const clipId = useId()
  const { x, y, width, height, settings } = panel
  // The width of the stroke is only tested for 0, which leaves the outline out; any other width,
  // or none at all, is drawn as 1.
  const { fill = design.paperColor, stroke = design.inkColor, strokeWidth } = settings
  // Everything below is drawn in a group moved to x and y, so it counts from the panel's corner.
  // In a panel of 400 by 300 the bar starts at 40, 270 and is 128 wide, and the circle has its
  // centre at 324, 66 with a radius of 36.
  const path = pathOf(panel)
  return (
    <g transform={`translate(${x} ${y})`}>
      <clipPath id={clipId}>
        <path d={path} />
      </clipPath>
      <path d={path} fill={fill} />
      <g clipPath={`url(#${clipId})`}>
        <rect
          x={0.1 * width}
          y={0.9 * height}
          width={0.32 * width}
          height={0.012 * Math.max(width, height)}
          fill={design.inkColor}
          opacity={0.55}
        />
        <circle
          cx={0.81 * width}
          cy={0.1 * height + 0.09 * width}
          r={0.09 * width}
          fill={design.accentColor}
          opacity={0.25}
        />
      </g>
      {isHandDrawnStroke(settings) ? (
        <Sketch panel={panel} />
      ) : (
        strokeWidth !== 0 && <Outline mark={{ path, stroke, strokeWidth: 1 }} />
      )}
    </g>
  )
}

/** On the whole page, the wavering of the line would be too fine to be seen. */
const sketchScale = 12

/**
 * The marks are computed for a panel a twelfth of the size and then scaled up again, which makes
 * their wavering twelve times as large against the panel. A width of 600 is sketched as 50.
 */
function Sketch({ panel }: { panel: LayerOf<'placeholder'> }) {
  const small = { ...panel, width: panel.width / sketchScale, height: panel.height / sketchScale }
  // Either mark may be missing and is then skipped. Both keep their colour and opacity; only their
  // widths are replaced.
  const [echo, line] = layerMarks(small).sketch
  return (
    <g transform={`scale(${sketchScale})`}>
      {echo && <Outline mark={{ ...echo, strokeWidth: 0.6 }} />}
      {line && <Outline mark={{ ...line, strokeWidth: 1 }} />}
    </g>
  )
}

/**
 * The width is measured on the screen, so neither the viewBox nor the scaling of a sketch makes
 * the line thicker.
 */
const Outline = ({ mark: { path, stroke, strokeWidth, opacity } }: { mark: Mark }) => (
  <path
    d={path}
    fill="none"
    stroke={stroke}
    strokeWidth={strokeWidth}
    strokeLinejoin="round"
    opacity={opacity}
    vectorEffect="non-scaling-stroke"
  />
)
