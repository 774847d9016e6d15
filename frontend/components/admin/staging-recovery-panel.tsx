/**
 * Returns null in every case, so its place stays empty.
 */
export function StagingRecoveryPanel() {
  return null
}
