import { Component } from '@angular/core';

/** Empty: while the app starts, its loader covers everything. */
@Component({ selector: 'app-start', template: '' })
export class StartPage {}
