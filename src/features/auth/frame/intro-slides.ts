/**
 * Holds the slides that the emblem slider and the phone's intro page share. Their number matters
 * to both: the slider has four emblem angles, so a fifth slide would fall back to 0 degrees, and
 * the intro page derives its last index from the length.
 */
export interface IntroSlide {
  title: string;
  headline: string;
  paragraph: string;
}

/** What the application says of itself, as translation keys. */
export const introSlides: readonly IntroSlide[] = [
  { title: 'Welcome to', headline: 'Varnel', paragraph: 'An easier way to Scheduling & Appointment.' },
  {
    title: 'We are your best',
    headline: 'Digital Solution',
    paragraph: 'Everything you need, a modern and powerful management system in one place.',
  },
  {
    title: 'Modern and powerful',
    headline: 'Management',
    paragraph:
      'A perfect solution that makes your daily work easy! Your business, customers, schedule, and everything is by your side at a convenient time directly on your favorite device.',
  },
  { title: 'Simply,', headline: 'Fastly and Safety', paragraph: '..and it`s FREE What else?' },
];
