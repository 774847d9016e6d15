import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'

/** These name kinds of record, which are called the same in every language. */
const CARD_TYPE_LABELS: Record<string, string | undefined> = {
  character: 'Character',
  place: 'Place',
  item: 'Item',
  movie: 'Movie',
  book: 'Book',
  project: 'Project',
  universe: 'Universe',
  storyboard: 'Storyboard',
  scene: 'Scene',
  chapter: 'Chapter',
  stage: 'Stage',
}

/** Says on a card's picture what kind of record it shows. Without a picture, its place says so already. */
export function CardTypeMark({ type }: { type: string }) {
  return (
    <span
      role="img"
      aria-label={CARD_TYPE_LABELS[type]}
      title={CARD_TYPE_LABELS[type]}
      className="grid size-7 group-has-data-[media-status=empty]/card:hidden place-items-center rounded-full bg-glass text-white backdrop-blur-md"
    >
      <EntityTypeIcon type={type} className="size-3.5" />
    </span>
  )
}
