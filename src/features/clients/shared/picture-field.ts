/** For the forms of other people too. The form around the field provides itself a `ClientPicture`. */
export { PictureFieldComponent } from '../client-form/picture-field/picture-field.component';
export { ClientPicture } from '../client-form/client-picture';
