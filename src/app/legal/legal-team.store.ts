import { inject, Injectable, signal } from '@angular/core';
import { fields, Read, text } from '../core/common/shapes';
import { StoredKey, storedKey } from '../core/stores/keys';
import { SecureStorageService } from '../core/stores/secure-storage.service';
import { Session } from '../core/stores/session';
import { LegalStatusRow, LegalTeam, LegalTeamContact } from './legal-situation';

const LAWYER = storedKey('abogado', LegalTeamContact);
const COORDINATOR = storedKey('coordinador', LegalTeamContact);
const MANAGER = storedKey('gerente', LegalTeamContact);
const NOTES = storedKey('notas', LegalStatusRow);

/** Says which claim and which person the four entries above are about. */
const Owner = fields({ reporte: text, telefono: text });
const OWNER = storedKey('equipoLegalDe', Owner);

/**
 * The contacts and notes of the legal case that was read last. The store works through its operations in order. Each
 * method starts all of its own before it waits for one, so that no other call comes between them.
 */
@Injectable({ providedIn: 'root' })
export class LegalTeamStore {
  private readonly session = inject(Session);
  private readonly store = inject(SecureStorageService);
  private readonly count = signal(0);

  /** Changes with each `save`. */
  readonly version = this.count.asReadonly();

  /** A member whom `team` lacks stays as stored, if that was for the same claim; otherwise the entry is emptied. */
  save(reporte: string, team: LegalTeam): void {
    const telefono = this.session.phone();
    let isSameClaim = false;
    void this.store.changeItem(OWNER, (owner) => {
      isSameClaim = this.owns(owner, reporte);
      return { reporte, telefono };
    });
    const keep = <T>(key: StoredKey<T>, value: T | null) =>
      void this.store.changeItem(key, (old) => value ?? (isSameClaim ? old : null));
    keep(LAWYER, team.abogado);
    keep(COORDINATOR, team.coordinador);
    keep(MANAGER, team.gerente);
    keep(NOTES, team.notas);
    this.count.update((count) => count + 1);
  }

  /** Undefined when what is stored belongs to another claim or person. */
  async read(reporte: string | undefined): Promise<LegalTeam | undefined> {
    const [owner, abogado, coordinador, gerente, notas] = await Promise.all([
      this.store.getItem(OWNER),
      this.store.getItem(LAWYER),
      this.store.getItem(COORDINATOR),
      this.store.getItem(MANAGER),
      this.store.getItem(NOTES),
    ]);
    return this.owns(owner, reporte) ? { abogado, coordinador, gerente, notas } : undefined;
  }

  private owns(owner: Read<typeof Owner> | null, reporte: string | undefined): boolean {
    return !!owner && owner.reporte === reporte && owner.telefono === this.session.phone();
  }
}
