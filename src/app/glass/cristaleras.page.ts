import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonItem } from '@ionic/angular/ion-item';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { SHOP_CHOSEN } from '../claims/flow/express-track';
import { samePoint } from '../claims/flow/points';
import { ReporteService } from '../claims/reporte.service';
import { OfficesService } from '../core/backend/offices.service';
import { Navigation } from '../core/common/navigation';
import { PhoneNumberPipe } from '../core/common/pipes';
import { COUNTRY, pointOf } from '../core/maps/coordinates';
import { MapComponent } from '../core/maps/map.component';
import { MapMarker, Maps, MapView, Point } from '../core/maps/maps';
import { PIN, pinMarker } from '../core/maps/markers';
import { Dialler } from '../core/platform/dialler';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { CallButtonComponent } from '../core/ui/call-button.component';
import { HeaderComponent } from '../core/ui/header.component';
import { load } from '../core/ui/load';
import { LoadComponent } from '../core/ui/load.component';
import { MissingDataComponent } from '../core/ui/missing-data.component';
import { resetOn } from '../core/ui/reset-on';
import { SheetDirective } from '../core/ui/sheet.directive';
import { task } from '../core/ui/task';
import { Windows } from '../core/ui/windows.service';
import { chosenShopKey, CristalesService, GlassShop } from './cristales.service';
import { ModalCristaleraComponent } from './modal-cristalera.component';
import { ShopAddressPipe } from './shop-address';

const STATE_ZOOM = 8.5;
const SHOP_ZOOM = 12;
const SHOP_PIN = { ...pinMarker('#0096ae'), tappable: true };

/** The choice of the shop that replaces the glass: the shops of a state, on a map and in a list. */
@Component({
  selector: 'app-cristaleras',
  imports: [
    CallButtonComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonItem,
    IonSelect,
    IonSelectOption,
    LoadComponent,
    MapComponent,
    MissingDataComponent,
    PhoneNumberPipe,
    SheetDirective,
    ShopAddressPipe,
    TitleCasePipe,
    TranslatePipe,
  ],
  styleUrl: './cristaleras.page.scss',
  templateUrl: './cristaleras.page.html',
})
export default class CristalerasPage {
  readonly report = input<string>();

  private readonly cristales = inject(CristalesService);
  private readonly maps = inject(Maps);
  private readonly store = inject(SecureStorageService);
  private readonly windows = inject(Windows);
  private readonly content = viewChild(IonContent);
  private readonly pinName = translate('ASSISTANCE_PAGES.PIN');

  protected readonly dialler = inject(Dialler);
  protected readonly nav = inject(Navigation);
  protected readonly record = inject(ReporteService).watch(this.report);
  protected readonly statesList = load({
    loader: inject(OfficesService).getStatesList,
    alert: true,
  });

  private readonly claimPlace = computed(
    () => pointOf(this.record()?.latitud, this.record()?.longitud),
    { equal: samePoint },
  );
  private readonly claimAddress = load({
    params: this.claimPlace,
    loader: ({ params }) => this.maps.address(params),
  });
  /** The `nombre` of the state that the user picked. It wins over the state of the claim's place, which may be found later. */
  protected readonly picked = resetOn(this.report, '');
  protected readonly state = computed(() => {
    const states = this.statesList.value() ?? [];
    if (this.picked()) return states.find(({ nombre }) => nombre === this.picked());
    return this.claimAddress
      .value()
      ?.parts.map(({ long_name }) =>
        states.find(({ nombreGoogle }) => nombreGoogle === long_name.toUpperCase()),
      )
      .find(Boolean);
  });

  protected readonly windowsList = load({
    params: this.state,
    loader: ({ params }) => this.cristales.getCristaleras(params.claveCristalera),
    alert: true,
  });
  private readonly stateAddress = load({
    params: this.state,
    loader: ({ params }) => this.maps.address(params.nombre),
  });
  private readonly centre = computed(() => this.stateAddress.value()?.at ?? this.claimPlace());

  /** The shop that is already assigned. The insurer may ask for another one later. */
  protected readonly chosen = load({
    params: () => (this.record()?.paso === SHOP_CHOSEN ? this.report() : undefined),
    loader: ({ params }) => this.store.getItem(chosenShopKey(params)),
  }).value;
  /** The shop whose detail is shown in the list's place. */
  protected readonly windowDetail = linkedSignal({
    source: () => ({ shops: this.windowsList.value(), chosen: this.chosen() }),
    computation: ({ chosen }) => (this.picked() ? undefined : (chosen ?? undefined)),
  });

  protected readonly view = computed<MapView>(() => {
    const shop = this.windowDetail();
    const center = this.centre();
    const shopPlace = shop && placeOf(shop);
    if (shopPlace) return { center: shopPlace, zoom: SHOP_ZOOM };
    return center ? { center, zoom: STATE_ZOOM } : COUNTRY;
  });

  /** The id of a shop's marker is the shop's index in the list. */
  protected readonly markers = computed<MapMarker[]>(() => {
    const at = this.centre();
    const shops = (this.windowsList.value() ?? []).flatMap((shop, index) => {
      const at = placeOf(shop);
      return at ? [{ ...SHOP_PIN, id: String(index), at, name: shop.sucursal }] : [];
    });
    return at ? [{ ...PIN, id: 'centre', at, name: String(this.pinName()) }, ...shops] : shops;
  });

  protected readonly viewPopModal = task(async (shop: GlassShop) => {
    const componentProps = { windowDetail: { ...shop, reporte: this.report() } };
    const dialog = await this.windows.notice(ModalCristaleraComponent, 'MODAL_CRISTALERA.TITLE', {
      componentProps,
    });
    const { data } = await dialog.onWillDismiss<{ dismissed: boolean }>();
    if (data?.dismissed) this.windowDetail.set(undefined);
  });

  protected navigateToDetail(index: number): void {
    this.windowDetail.set(this.windowsList.value()?.[index]);
    void this.content()?.scrollToTop(200);
  }
}

const placeOf = ({ latitud, longitud }: GlassShop): Point | undefined => pointOf(latitud, longitud);
