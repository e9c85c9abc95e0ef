/** Translation keys. Any other value has no text. */
export const genderTexts: Partial<Record<string, string>> = {
  female: 'Female',
  male: 'Male',
  other: 'Other gender',
};
