/** Bytes of the largest picture that the host hands to the Studio, which gets each picture whole. */
export const largestPicture = 128 * 1024 * 1024
