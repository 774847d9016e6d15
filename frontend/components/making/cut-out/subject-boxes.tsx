/*
 * Lays a button over the picture for each found subject, and a click hands that subject to
 * extract. The boxes are in pixels of the picture but placed in percentages, so they follow the
 * zoom without being measured again. This needs a positioned parent with the shown size of the
 * picture.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Cutout } from './use-cutout'

/** The subjects that were found, each a button where it stands in the picture. */
export function SubjectBoxes({
  cutout: { subjects, isBusy, extract },
  picture,
}: {
  cutout: Cutout
  picture: { width: number; height: number }
}) {
  const copy = useStudioCopy()
  // The index can serve as key because a new search replaces the whole list.
  return subjects.map((subject, index) => {
    const { x, y, w, h, label } = subject
    return (
      <button
        key={index}
        type="button"
        disabled={isBusy}
        aria-label={copy('Extract {0}, subject {1}', copy(label), index + 1)}
        onClick={() => void extract(subject)}
        style={{
          left: share(x, picture.width),
          top: share(y, picture.height),
          width: share(w, picture.width),
          height: share(h, picture.height),
        }}
        className="group absolute rounded-[4px] border-2 border-white shadow-[0_0_0_1px_rgb(0_0_0/55%),inset_0_0_0_1px_rgb(0_0_0/55%)] transition-colors duration-150 hover:bg-white/15 disabled:opacity-50 motion-reduce:transition-none"
      >
        <span className="absolute top-1 left-1 max-w-[calc(100%-0.5rem)] truncate rounded-full bg-glass px-2 py-0.5 text-ui-12 font-medium text-white group-hover:bg-black/85">
          {index + 1}. {copy(label)}
        </span>
      </button>
    )
  })
}

/**
 * An x of 300 in a picture 1200 wide gives 25%, whatever the zoom.
 */
const share = (pixels: number, whole: number) => `${(pixels / whole) * 100}%`
