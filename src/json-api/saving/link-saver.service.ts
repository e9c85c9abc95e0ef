import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BaseResource } from '../base-resource';
import type { JsonApiDocument } from '../document';

/** Saves what a record is linked to under one name and nothing else: what others have changed meanwhile stays. */
@Injectable({ providedIn: 'root' })
export class LinkSaver {
  /** Null takes the link away. The object itself stays as it is. */
  save(record: BaseResource, name: string, linked: BaseResource | null): Observable<JsonApiDocument> {
    const part = record.getService().partOf(record.id);
    part.relationships[name] = { data: linked };
    return part.save();
  }
}
