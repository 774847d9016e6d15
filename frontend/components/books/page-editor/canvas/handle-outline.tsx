/** The line that handles shape, in hundredths of the layer's box. */
export function HandleOutline({ path }: { path: string }) {
  return (
    <svg
      aria-hidden
      viewBox="0 0 100 100"
      preserveAspectRatio="none"
      className="absolute inset-0 size-full overflow-visible fill-none"
    >
      <path d={path} vectorEffect="non-scaling-stroke" className="stroke-white" strokeWidth={3.1} />
      <path d={path} vectorEffect="non-scaling-stroke" className="stroke-(--mark)" strokeWidth={1.5} />
    </svg>
  )
}
