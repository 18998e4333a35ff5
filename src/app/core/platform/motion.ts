/** The user has asked the phone for fewer animations. */
export const prefersLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;
