import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators, type ValidatorFn } from '@angular/forms';
import { FormInputComponent } from '../../forms/input/form-input.component';
import { FormSelectComponent } from '../../forms/select/form-select.component';

const required: ValidatorFn = (control) => Validators.required(control);

/** Every input in its states. */
@Component({
  selector: 'app-controls',
  imports: [FormInputComponent, FormSelectComponent, ReactiveFormsModule],
  templateUrl: './controls.component.html',
  styleUrl: './controls.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ControlsComponent {
  protected readonly employees = [
    { id: '1', attributes: { name: 'Ana Todorova' } },
    { id: '2', attributes: { name: 'Daniel Moore', deleted_at: '2026-01-01' } },
  ];
  protected readonly genders = [{ title: 'Female' }, { title: 'Male' }];

  protected readonly texts = new FormGroup({
    email: new FormControl(''),
    name: new FormControl('', required),
    wrong: new FormControl('ana@', [(control) => Validators.email(control), Validators.minLength(6)]),
    disabled: new FormControl({ value: 'ana@example.com', disabled: true }),
    password: new FormControl('blue-door'),
    price: new FormControl('12.50'),
    notes: new FormControl('Prefers the chair by the window.'),
    birthday: new FormControl('1991-03-08'),
    start: new FormControl('2026-10-16T14:30'),
    time: new FormControl('14:30'),
  });

  protected readonly selects = new FormGroup({
    gender: new FormControl('0'),
    employee: new FormControl(null, required),
    deleted: new FormControl({ id: '2' }),
    wrong: new FormControl(null, required),
    disabled: new FormControl({ value: '1', disabled: true }),
  });

  constructor() {
    this.texts.controls.wrong.markAsTouched();
    this.selects.controls.wrong.markAsTouched();
  }
}
