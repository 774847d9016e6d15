/** Where the service listens. 0 lets the system choose. */
export const port = Number(process.env.PORT || 8080)
