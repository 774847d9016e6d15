/** A build that can't go on, with the reason as the person reads it. */
export class BuildFailure extends Error {}
