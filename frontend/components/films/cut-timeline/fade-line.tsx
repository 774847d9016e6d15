/** How strong a clip is over its length: light on dark, so that it is seen on any picture. */
export function FadeLine({ path, area, top = 0 }: { path: string; area?: string; top?: number }) {
  return (
    <svg
      aria-hidden
      className="absolute inset-0 size-full overflow-hidden"
      fill="none"
      strokeLinejoin="round"
    >
      <g transform={`translate(0 ${top})`}>
        {area && <path d={area} className="fill-white/20" />}
        <path d={path} strokeWidth={4} className="stroke-black/55" />
        <path d={path} strokeWidth={2} className="stroke-white" />
      </g>
    </svg>
  )
}
