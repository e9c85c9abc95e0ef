/*
 * Edits the default taxes of a business, the way tax is calculated, and two switches that apply
 * the defaults to all products or services. `RecordForm` does the loading and saving; this class
 * steps in at three points. `fill` and `write` carry the two default taxes between form and
 * record, since they are relationships and not attributes. `send` alters the earlier state that
 * the save gets to see.
 */
import { ChangeDetectionStrategy, Component, inject, model, type OnInit } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { Logger } from '../../core/log/logger';
import type { JsonApiDocument, ResourceObject } from '../../json-api/document';
import { RecordForm } from '../../kit/forms/record-form';
import { BusinessService, type Business } from '../../records/business/business';
import type { Tax } from '../../records/sales/tax';

/**
 * Shaped like a record, with an id beside its attributes, although the two entries are fixed here.
 */
interface CalculationType {
  id: 'exclude' | 'include';
  attributes: { name: string; formula: string; example: string };
}

/**
 * Both examples take 20% on 10.00. Excluded: 10.00 * 0.2 = 2.00 on top. Included: (0.2 * 10.00) /
 * 1.2 = 1.67, the share already within the price.
 */
const calculationTypes: CalculationType[] = [
  {
    id: 'exclude',
    attributes: {
      name: 'Retail Prices Exclude Tax',
      formula: 'If selected, all taxes will be calculated using this formula: Tax = Retail * Tax',
      example: 'For example: 20% tax on a $10.00 item comes to $2.00',
    },
  },
  {
    id: 'include',
    attributes: {
      name: 'Retail Prices Include Tax',
      formula:
        'If selected, all taxes will be calculated using this formula: Tax = (Tax Rate * Retail Price) / (1 + Tax Rate)',
      example: 'For example: 20% tax on a $10.00 item comes to $1.67',
    },
  },
];

/** Which taxes apply unless something else is said, and whether prices hold them. */
@Component({
  selector: 'app-form-business-taxes',
  standalone: false,
  templateUrl: './form-business-taxes.component.html',
  styleUrl: './form-business-taxes.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormBusinessTaxesComponent extends RecordForm<Business> implements OnInit {
  readonly businessId = model<string | null>(null);

  override readonly thing = 'business';
  protected override readonly logger = new Logger('app-form-business-taxes');
  protected override readonly records = inject(BusinessService);
  /**
   * `fill` reads both relationships, so they are requested together with the business.
   */
  protected override readonly include = ['taxServices', 'taxProducts'];
  /**
   * `tax_products` and `tax_services` hold whole tax records, or null for no default. Their names
   * differ from the relationships `taxProducts` and `taxServices`, so they are mapped by hand.
   */
  protected override readonly form = new FormGroup({
    tax_products: new FormControl<Tax | null>(null),
    tax_apply_to_all_products: new FormControl(false),
    tax_apply_to_all_services: new FormControl(false),
    tax_services: new FormControl<Tax | null>(null),
    tax_calculation_type: new FormControl<string | null>(null),
  });

  /** A translation key, which starts with a Cyrillic letter. */
  protected readonly applied =
    'Тhe changes will automatically apply to all products and services in the default tax rate.';
  /**
   * Wrapped in `data`, the way a list from the server arrives.
   */
  protected readonly types = { data: calculationTypes };
  protected readonly formulaOf = ({ attributes }: CalculationType): string => attributes.formula;
  protected readonly exampleOf = ({ attributes }: CalculationType): string => attributes.example;
  protected readonly idOf = ({ id }: CalculationType): string => id;

  /**
   * The id is an input, so it is not set yet in the constructor. This form only edits: a null or
   * empty id throws before anything is loaded.
   */
  ngOnInit(): void {
    const id = this.businessId();
    if (!id) throw new Error('Business id not found!!!');
    this.loadDataFromServer(id);
  }

  /**
   * An absent relationship becomes null, the value that these controls use for "no tax".
   */
  protected override fill(business: Business): void {
    super.fill(business);
    const { taxProducts, taxServices } = business.relationships;
    this.form.patchValue({ tax_products: taxProducts.data ?? null, tax_services: taxServices.data ?? null });
  }

  /**
   * A null from the form is written as well, and that is how a default tax is taken away.
   */
  protected override write(business: Business): void {
    super.write(business);
    const { tax_products, tax_services } = this.form.getRawValue();
    business.relationships.taxProducts.data = tax_products;
    business.relationships.taxServices.data = tax_services;
  }

  /** The switches ask for something to be done: they go along although they stand as before. */
  protected override send(business: Business, before?: ResourceObject): Promise<JsonApiDocument> {
    // Drops the switches from the earlier state, so that they no longer look unchanged. With
    // `tax_apply_to_all_products` true before and true now, the earlier state passed on has no
    // such entry to match it.
    const others = Object.entries(before?.attributes ?? {}).filter(([name]) => !name.startsWith('tax_apply_to_all'));
    // Builds a copy and leaves the caller's state as it was. Without an earlier state, undefined
    // is passed on.
    return super.send(business, before && { ...before, attributes: Object.fromEntries(others) });
  }
}
