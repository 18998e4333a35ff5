import { Pipe, PipeTransform } from '@angular/core';
import { TitleCasePipe } from '@angular/common';
import { GlassShop } from './cristales.service';

/** A shop's address in one line, without the parts that it lacks. */
@Pipe({ name: 'shopAddress' })
export class ShopAddressPipe implements PipeTransform {
  transform({ calle, colonia, municipio, estado, cp }: GlassShop): string {
    const words = [calle, colonia, `${municipio} ${estado}`.trim()];
    const parts = words.map((part) => new TitleCasePipe().transform(part));
    return [...parts, cp && `C.P. ${cp}`].filter(Boolean).join(', ');
  }
}
