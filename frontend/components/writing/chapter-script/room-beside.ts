/** What stands beside the script on a page of this width, in pixels: the chapters, the details, or both. */
export function roomBeside(width: number, hasDetails: boolean) {
  const areDetailsDocked = width >= 1120
  const isCrowded = hasDetails && areDetailsDocked && width - 240 - 400 < 720
  return { hasRail: width >= 1024 && !isCrowded, areDetailsDocked }
}
