/** One circle in four colours, and the bar that opens it. */
export function GoogleMark() {
  return (
    <svg aria-hidden viewBox="0 0 18 18" fill="none" strokeWidth="3.5" className="size-4.5">
      <path d="M14.35 4.18A7.2 7.2 0 0 0 2.64 5.62" stroke="#ea4335" />
      <path d="M2.64 5.62a7.2 7.2 0 0 0 0 6.76" stroke="#fbbc05" />
      <path d="M2.64 12.38a7.2 7.2 0 0 0 10.79 2.29" stroke="#34a853" />
      <path d="M13.43 14.67A7.2 7.2 0 0 0 16.2 9M9.2 9h8.6" stroke="#4285f4" />
    </svg>
  )
}
